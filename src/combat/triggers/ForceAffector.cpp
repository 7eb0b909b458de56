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
    if (PhysicsEffects::CanAffected(body) && std::ranges::count(affectSet, body, &Handle<Body>::Get) == 0)
        affectSet.push_back(body);
}

void ForceAffector::OnTriggerExit(Handle<Collider> other) {
    if (other) std::erase_if(affectSet, [left = other->GetBody()](const Body* body) { return body == left; });
}

void ForceAffector::OnFrame() {
    if (affectSet.empty() || Time::Delta() == 0) return;
    std::erase_if(affectSet, [](const Body* body) { return !body; });
    for (Body* body : affectSet)
        if (PhysicsEffects::CanAffected(body)) Affect(*body);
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
