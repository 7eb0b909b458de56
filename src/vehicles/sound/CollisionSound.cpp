/*
 * Plays the next clip when a hit costs the car enough speed, then keeps both partners quiet for a
 * while.
 */
#include "vehicles/sound/CollisionSound.h"

#include <algorithm>
#include <cmath>

#include "engine/audio/AudioSource.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(CollisionSound, BASES(Component) FIELDS(source, clips, softest, hardest, rest))

void CollisionSound::OnCollisionEnter(const Collision& collision) {
    const Body* body = Get<Body>();
    if (!body || !source || clips.empty() || Time::Now() < quietUntil) return;
    // Impulse over mass is the change of speed: 6000 N·s on 1500 kg is 4 m/s, just enough to be
    // heard.
    const float lost = collision.impulse.Length() / body->Mass();
    if (lost < softest) return;
    quietUntil = Time::Now() + rest;
    if (auto* other = collision.object ? collision.object->Get<CollisionSound>() : nullptr)
        other->quietUntil = quietUntil;
    // Losing 7 of 14 m/s gives a volume of about 0.71.
    source->PlayOneShot(clips[next++ % clips.size()], std::sqrt(std::min(1.f, lost / hardest)));
}

}  // namespace Vrumble
