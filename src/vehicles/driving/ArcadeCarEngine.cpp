#include "vehicles/driving/ArcadeCarEngine.h"

#include <cmath>

#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"
#include "vehicles/physics/WheeledVehiclePhysicalModel.h"

namespace Vrumble {
namespace {

constexpr float k_minAltitude = -20;     ///< m
constexpr float k_maxAltitude = 30;      ///< m
constexpr float flyMaxTime = 3;          ///< s
constexpr float sideSpeedThreshold = 5;  ///< m/s; a slower car doesn't lose grip
constexpr float ParkingBrake = 1000;     ///< N·m
constexpr float TurnsPerSecond = 60;     ///< the turn curve is given for steps of that rate

// Both act on each kg of the car.
constexpr float Righting = 12;      ///< N·m on one that lies on its side
constexpr float RightingBrake = 2;  ///< N·m for each radian a second that it tumbles

}  // namespace

bool ArcadeCarEngine::IsValidModel() const {
    return model && model->IsValid();
}

float ArcadeCarEngine::GetEulerChanges() const {
    const float turn = steerCoeff * stats.turnCurve.Evaluate(speedCoeff);
    return Asskid ? turn * Time::PhysicsStep() * TurnsPerSecond : turn;
}

void ArcadeCarEngine::OnStart() {
    model->Chassis()->Brake(0);
    // After the solver: the nose leads, and the tyres follow it in the next step.
    processes.Add(Frame::At(Phase::Simulation).Subscribe([this] {
        const float turn = GetEulerChanges();
        if (model && turn != 0) model->GetTransform().Turn({0, turn, 0}, Transform::Axes::World);
    }));
}

void ArcadeCarEngine::OnStop() {
    if (!IsValidModel()) return;
    model->Chassis()->Steer(0);
    model->Chassis()->Drive(0);
    model->Chassis()->Brake(ParkingBrake);
}

void ArcadeCarEngine::OnPhysicsStep(DrivingInput input) {
    const bool canWork = CanWork();
    steerCoeff = input.steer;
    if (canWork) ApplyStroke(input);
    model->Chassis()->Steer(steerCoeff);
    StayUpright();
    flyTime = model->IsGrounded() ? 0 : flyTime + Time::PhysicsStep();
}

void ArcadeCarEngine::StayUpright() const {
    Body& body = *model->GetBody();
    const Vector3 up = model->GetTransform().Up(), spin = body.AngularVelocity();
    Vector3 tilt = Cross(up, Vector3::Up());
    // A car on its roof needs as much as one on its side, whichever way it goes.
    if (up.y < 0) tilt = tilt.SquaredLength() > 0.01f ? tilt.Normalized() : model->GetTransform().Forward();
    body.AddTorque((tilt * Righting - Vector3(spin.x, 0, spin.z) * RightingBrake) * body.Mass());
}

bool ArcadeCarEngine::CanWork() const {
    const float height = model->GetTransform().Position().y;
    return k_minAltitude < height && height < k_maxAltitude && flyTime < flyMaxTime;
}

void ArcadeCarEngine::ApplyStroke(DrivingInput input) {
    Body& body = *model->GetBody();
    const Transform& place = model->GetTransform();
    const Vector3 velocity = place.DirectionToLocal(body.Velocity());
    const float speed = velocity.Length();
    speedCoeff = speed / stats.maxSpeed;

    // A car that drifts sideways has less grip. One that rolls against its driver's will gets everything.
    const float grip = speed > sideSpeedThreshold ? 1 - std::abs(velocity.x / speed) : 1;
    const bool goesAsWanted = (velocity.z >= 0) == (input.forward >= 0);
    const float position = goesAsWanted ? speedCoeff : 0;

    const float boost = grip * input.forward * stats.boostCurve.Evaluate(position);
    body.AddForce(place.Forward() * (boost * body.Mass()) + place.Right() * (velocity.x * stats.sidewaysDrag));
    model->Chassis()->Drive(grip * input.forward * stats.torqueCurve.Evaluate(position));
}

}  // namespace Vrumble
