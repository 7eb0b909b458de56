/*
 * Shows effects with pooled items: one is taken out and placed, its particles are restarted with
 * the given velocity, and a timer returns it to the pool.
 */
#include "vehicles/damage/DamageEffects.h"

#include "core/names/Literals.h"
#include "core/pools/Pools.h"
#include "engine/assets/Assets.h"
#include "engine/events/Streams.h"
#include "engine/graphics/effects/Particles.h"

namespace Vrumble::DamageEffects {

void CreateCrashEffect(Vector3 position, Quaternion rotation, Vector3 velocity, float duration) {
    // Without the template the crash simply shows nothing.
    if (const auto* effect = Assets::Load<SceneObject>(Literals::PATH::TEMPLATE::CRASH))
        CreateEffect(*effect, position, rotation, velocity, duration);
}

void CreateEffect(const SceneObject& effect, Vector3 position, Quaternion rotation, Vector3 velocity, float duration) {
    const Handle<Transform> item = Pools::Extract(effect.GetTransform(), position, rotation);
    Particles::Restart(item->Owner(), velocity);  // the pool has woken the particles before they were put here
    Streams::Timer(duration)
        .Subscribe([item](Unit) {
            // The item may have been destroyed during the wait, so the captured handle is tested
            // again before it goes back.
            if (item) Pools::PutBack(item);
        })
        .KeepForever();
}

}  // namespace Vrumble::DamageEffects
