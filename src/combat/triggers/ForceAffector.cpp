#include "combat/triggers/ForceAffector.h"

#include <algorithm>

#include "combat/explosions/PhysicsEffects.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(ForceAffector, BASES(RigidbodyAffector) FIELDS(sticky, maxVelocityClamp, affect))

void ForceAffector::OnTriggerEnter(Collider& other) {
    Body* body = other.GetBody();
    const auto isThatBody = [body](const Visitor& visitor) { return visitor.body == body; };
    if (PhysicsEffects::CanAffected(body) && std::ranges::none_of(affectSet, isThatBody))
        affectSet.push_back({body, other.Id()});
}

void ForceAffector::OnTriggerExit(Handle<Collider> other) {
    // A collider that has ended, or fallen off its car, names no body or another one. The car would stay in the field,
    // whose push grows with the distance.
    const Body* left = other ? other->GetBody() : nullptr;
    std::erase_if(affectSet,
                  [&](const Visitor& visitor) { return visitor.body == left || visitor.collider == other.Id(); });
}

void ForceAffector::OnPhysicsStep() {
    std::erase_if(affectSet, [](const Visitor& visitor) { return !visitor.body; });
    for (const Visitor& visitor : affectSet)
        if (PhysicsEffects::CanAffected(visitor.body.Get())) Affect(*visitor.body);
}

void ForceAffector::Affect(Body& body) {
    const float speed = body.Velocity().Length();
    if (sticky && speed > maxVelocityClamp) {
        const float slower = speed + (maxVelocityClamp - speed) * std::min(Time::Delta(), 1.f);
        body.SetVelocity(body.Velocity() * (slower / speed));
    }
    affect.ImpactFromPoint(body, GetTransform().Position());
}

}  // namespace Vrumble
