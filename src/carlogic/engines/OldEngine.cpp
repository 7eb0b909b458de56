/*
 * Drives a car by forces on its body and turns that body directly. PhysicsStep stores the steering
 * and the part of the top speed that the car has reached; TurnBody, subscribed in OnStart, takes
 * its angle from these two. Both use the body handed over by InitEngine.
 */
#include "carlogic/engines/OldEngine.h"

#include <cmath>

#include "engine/math/Vector3.h"
#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"
#include "engine/types/Json.h"

namespace Vrumble {

void OldEngine::OnStart() {
    // Drops steering from an earlier run, so nothing turns until a step brings new input.
    steerCoeff = 0;
    processes.Add(Frame::At(Phase::Simulation).Subscribe([this] { TurnBody(); }));
}

// Call it only after InitEngine and while the body exists.
void OldEngine::PhysicsStep(DrivingInput input) {
    const Transform& place = vehicle->GetTransform();
    const Vector3 velocity = place.DirectionToLocal(vehicle->Velocity());
    steerCoeff = input.steer;
    // Without a top speed the car counts as being at full speed, which also avoids a division by
    // 0.
    speedCoeff = stats.maxSpeed > 0 ? velocity.Length() / stats.maxSpeed : 1;

    // A car that slides has less grip. One that rolls against its driver's will gets everything.
    const float pull = (1 - std::abs(SideShare(velocity))) * input.forward;
    // Rolling against the input reads the curves at 0. With a top speed of 40 and forward at 1, a
    // velocity.z of 10 gives 0.25, but -10 gives 0.
    const float position = (velocity.z >= 0) == (input.forward >= 0) ? speedCoeff : 0;
    torque = pull * stats.torqueCurve.Evaluate(position);

    // The torque is already set, so the wheels can still be given it up there, though no force is
    // added.
    if (place.Position().y > k_maxAltitude) return;
    // Multiplying by the mass makes the curve's value an acceleration, the same for light and
    // heavy cars.
    vehicle->AddForce(place.Forward() * (vehicle->Mass() * pull * stats.boostCurve.Evaluate(position)));
    vehicle->AddForce(place.Right() * (velocity.x * stats.sidewaysDrag));
}

void OldEngine::TurnBody() const {
    constexpr float UsualRate = 60;  // steps a second, for which the turn curve is given
    if (!vehicle) return;
    // A step of 0.02 s gives 1.2, so 50 such steps turn the car as far as 60 usual ones.
    const float steps = stats.Asskid ? Time::PhysicsStep() * UsualRate : 1;
    const float turn = steerCoeff * stats.turnCurve.Evaluate(speedCoeff) * steps;
    if (turn != 0) vehicle->GetTransform().Turn({0, turn, 0}, Transform::Axes::World);
}

std::string OldEngine::ToJson() const {
    return PlainJson::Write(stats);
}

}  // namespace Vrumble
