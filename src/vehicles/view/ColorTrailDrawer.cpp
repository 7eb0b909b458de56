/*
 * Borrows trails from a pool, lets them draw under a parent until a set time and hands them back
 * once they have faded. `Update` has to be called regularly, as it is what notices that the time
 * is over.
 */
#include "vehicles/view/ColorTrailDrawer.h"

#include "core/effects/EffectsSettings.h"
#include "core/pools/Pools.h"
#include "engine/events/Streams.h"
#include "engine/graphics/effects/Trail.h"
#include "engine/time/Time.h"

namespace Vrumble {

void ColorTrailDrawer::Emit(Transform& parent, const std::vector<Vector3>& places, Color color, float time,
                            float lifetime) {
    // Comes before the template check, so earlier bands end even if no new ones can start.
    Dispose();
    const Trail* source = EffectsSettings::Current().ColorTrailTemplate();
    if (!source) return;
    for (const Vector3 place : places) {
        Trail* trail = Pools::Extract(*source, place, &parent);
        trail->SetColor(color);
        trail->SetLifetime(lifetime);
        trails.push_back(trail);
    }
    SetEmit(true);
    end = Time::Now() + time;
}

void ColorTrailDrawer::SetEmit(bool value) const {
    for (Trail* trail : trails)
        if (trail) trail->SetEmitting(value);
}

void ColorTrailDrawer::Update() {
    if (!trails.empty() && Time::Now() >= end) Dispose();
}

void ColorTrailDrawer::Dispose() {
    SetEmit(false);
    for (const Handle<Trail>& trail : trails) {
        if (!trail) continue;
        // Away from the parent, the band no longer moves with it while it fades.
        trail->GetTransform().SetParent(nullptr);
        // The timer holds its own handle because the list is cleared at once.
        Streams::Timer(trail->Lifetime()).Subscribe([trail](Unit) { Pools::PutBack(trail.Get()); }).KeepForever();
    }
    trails.clear();
}

}  // namespace Vrumble
