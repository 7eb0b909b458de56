#include "world/props/forces/InitForce.h"

#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"

namespace Vrumble::ObsoleteStuff {

DEFINE_TYPE(InitForce, BASES(Component) FIELDS(rigid, local, addForce, force, addVelocity, velocity, addAngularVelocity,
                                               maxVelocity))

void InitForce::OnEnable() {
    if (!rigid) return;
    const auto inWorld = [this](Vector3 v) { return local ? GetTransform().DirectionToWorld(v) : v; };
    Vector3 push;
    // As the speed that it makes in one step: a body that wakes up after this component takes no forces yet.
    if (addForce) push += inWorld(force) * Time::PhysicsStep();
    if (addVelocity) push += inWorld(velocity);
    rigid->SetVelocity(rigid->Velocity() + push);
    if (addAngularVelocity)
        rigid->SetAngularVelocity(rigid->AngularVelocity() + Random::Shared().InUnitBall() * maxVelocity);
}

}  // namespace Vrumble::ObsoleteStuff
