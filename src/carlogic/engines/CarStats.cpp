/*
 * Turns the driving input and the body's velocity into speed, steering and motor torque, hands
 * these to the wheels, and presses the car down. `PhysicsStep` sets the targets first, as
 * `DriveWheels` reads them.
 */
#include "carlogic/engines/CarStats.h"

#include "carlogic/wheels/Wheel.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

void CarStats::PhysicsStep(DrivingInput input) {
    Body& body = *parts.rigidbody;
    const Vector3 velocity = body.GetTransform().DirectionToLocal(body.Velocity());
    speed = velocity.Length();
    sideSpeed = SideShare(velocity);
    const float ratio = GetSpeedCoefficient(speed);
    steerValue = Back ? 0 : input.steer * values.boostCurve.Evaluate(ratio);

    const float direction = Back ? -1 : 1;
    // In reverse, `direction` is -1, so rolling forward gives a negative product; beyond the
    // threshold the motor then stays off until the car has slowed down.
    const bool rollsTheOtherWay = velocity.z * direction < -SPEED_THRESHOLD;
    targetMotorTorque = rollsTheOtherWay || ratio >= 1 ? 0 : CutedTorque() * direction;
    // Steering lowers the sideways share that counts as drift: full steering takes 1 off the
    // threshold.
    drift = std::abs(velocity.x) > (DRIFT_THRESHOLD - std::abs(input.steer)) * std::abs(velocity.z);

    DriveWheels();
    body.AddForce(-Vector3::Up() * (values.downforce * speed));
}

void CarStats::DriveWheels() {
    averageRPMCoeff = torque = 0;
    // Missing wheels count as 0: three wheels at 0.8 and one missing average 0.6. With no wheels
    // the loop never divides.
    const auto count = float(parts.wheels.size());
    for (Wheel* wheel : parts.wheels) {
        if (!wheel) continue;
        wheel->MaxSpeed(CutedSpeed());
        wheel->SetMotorTorque(targetMotorTorque);
        wheel->SetSteerValue(SteerAngle());
        averageRPMCoeff += wheel->RpmCoeff() / count;
        torque += wheel->GetCollider()->MotorTorque() / count;
    }
}

}  // namespace Vrumble
