/*
 * Sets heading and velocity outright in each physics step, and calls the model invalid once it is
 * 1000 m or more up or down.
 */
#include "vehicles/driving/SimplePhysicsEngine.h"

#include <cmath>

#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

bool SimplePhysicsEngine::IsValidModel() const {
    constexpr float WorldEnd = 1000;  // m up or down
    return model && model->IsValid() && std::abs(model->GetTransform().Position().y) < WorldEnd;
}

void SimplePhysicsEngine::OnPhysicsStep(DrivingInput input) {
    Body& body = *model->GetBody();
    // Pitch and roll are dropped. With a `turnSpeed` of 2, full left takes a yaw of 90 to 88.
    const float yaw = model->GetTransform().Rotation().EulerAngles().y + turnSpeed * input.steer;
    body.TurnTo(Quaternion::Euler(0, yaw, 0));
    body.SetVelocity(model->GetTransform().Forward() * (maxSpeed * input.forward));
}

}  // namespace Vrumble
