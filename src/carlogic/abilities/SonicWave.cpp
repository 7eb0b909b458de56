/*
 * Applies a force in each physics step to the bodies in a sphere placed relative to the car, once
 * the car is fast enough. The push grows with the car's speed and falls with the square of the
 * distance.
 */
#include "carlogic/abilities/SonicWave.h"

#include <algorithm>

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(SonicWave, BASES(Ability) FIELDS(data))

void SonicWave::OnPhysicsStep() {
    constexpr float Nearest = 0.5f;  // m; at the very centre the push would have no limit
    if (!IsAtWork() || CarSpeed() < data.thresholdSpeed) return;
    const float speed = CarBody().Velocity().Length();
    const Vector3 center = GetTransform().ToWorld(data.center);
    for (const Collider* collider : Physics::OverlapSphere(center, data.radius)) {
        Body* body = collider->GetBody();
        if (!body || body == &CarBody()) continue;
        const Vector3 away = body->GetTransform().Position() - center;
        // With the default data a body of 100 kg gives 80000, and one of 200 kg would give 160000
        // but is held at 90000. The limit is reached at 112.5 kg.
        const float push = speed * std::min(data.maxForce, data.pushForceMultiplier * body->Mass());
        body->AddForce(away.Normalized() * (push / std::max(away.SquaredLength(), Nearest * Nearest)));
    }
}

}  // namespace Vrumble
