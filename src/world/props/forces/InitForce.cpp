#include "world/props/forces/InitForce.h"

#include "engine/math/Random.h"
#include "engine/scene/Transform.h"

namespace Vrumble::ObsoleteStuff {

DEFINE_TYPE(InitForce, BASES(Component) FIELDS(rigid, local, addForce, force, addVelocity, velocity, addAngularVelocity,
                                               maxVelocity))

void InitForce::OnEnable() {
    if (!rigid) return;
    const auto inWorld = [this](Vector3 v) { return local ? GetTransform().DirectionToWorld(v) : v; };
    if (addForce) rigid->AddForce(inWorld(force) * rigid->Mass());
    if (addVelocity) rigid->SetVelocity(rigid->Velocity() + inWorld(velocity));
    if (addAngularVelocity)
        rigid->SetAngularVelocity(rigid->AngularVelocity() + Random::Shared().InUnitBall() * maxVelocity);
}

}  // namespace Vrumble::ObsoleteStuff
