/*
 * Measures the car's movement in each physics step and passes the slip to the derived class's
 * Drive, which may use TurnBody and Push. The frame then only shows the results: it leans the
 * hull, marks skids, fades the paint and moves the tow line. Speed, speedKoeff and drift are
 * therefore as fresh as the last physics step.
 */
#include "legacy/cars/DriftCar.h"

#include <algorithm>
#include <cmath>

#include "carlogic/wheels/Wheel.h"
#include "engine/graphics/effects/Line.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/graphics/effects/Trail.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "legacy/Controller.h"
#include "legacy/cars/CarSound_old.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(DriftCar,
            BASES(Component) FIELDS(isPlayer, wheels, com, towable, towLine, towPoints, hull, hullMaxSidewaysAngle,
                                    hullMaxForwardAngle, skidMarks, paintPoints, paintTrail, torqueCurve, maxTorque,
                                    boostCurve, maxBoost, maxSpeed, rpm, sidewaysDrag, turnCurve, maxTurn, carSound))

void DriftCar::OnCreate() {
    body = Get<Body>();
    body->SetCenterOfMass(com->LocalPosition());
    if (towable) towable->GetTransform().SetParent(nullptr);
}

void DriftCar::OnDestroy() {
    // Since OnCreate took it out of this object's hierarchy, it would not go away with the car.
    Destroy(towable);
}

void DriftCar::SetSteerInput(float value) {
    steerInput = value;
    started = true;
}

void DriftCar::OnFrame() {
    constexpr float PaintSeconds = 5;

    TiltHull();
    const int driftingWheels = MarkSkids();
    if (carSound) PlaySound(driftingWheels);

    // Fresh paint runs from 1 to 0 in five seconds, after which the trails stop emitting.
    if (paint > 0) paint -= Time::Delta() / PaintSeconds;
    for (Trail* trail : paintTrails) trail->SetEmitting(paint > 0);
    if (!towLine) return;
    for (std::size_t i = 0; i < towPoints.size(); ++i)
        if (towPoints[i]) towLine->SetPoint(i, towPoints[i]->Position());
}

void DriftCar::TiltHull() {
    // Moves a part of the remaining way each frame, a tenth at 0.02 s, so the hull eases into its
    // lean.
    hullRoll = Lerp(hullRoll, steerInput * speedKoeff * hullMaxSidewaysAngle, 5 * Time::Delta());
    const float pitch = -speedKoeff * rpm.Evaluate(speedKoeff) * hullMaxForwardAngle;
    hull->GetTransform().SetLocalRotation(Quaternion::Euler(pitch, 0, hullRoll));
}

int DriftCar::MarkSkids() {
    int drifting = 0;
    for (const auto& [wheel, trail, smoke] : skidMarks) {
        const bool drifts = wheel->IsGrounded() && drift > DriftThreshold;
        trail->SetEmitting(drifts);
        // Acts only on a change, so smoke that already plays isn't told to play again every frame.
        if (smoke && smoke->IsPlaying() != drifts) drifts ? smoke->Play() : smoke->Stop();
        drifting += drifts;
    }
    return drifting;
}

void DriftCar::OnPhysicsStep() {
    constexpr int PointsInAStep = 5;
    const Vector3 velocity = GetTransform().DirectionToLocal(body->Velocity());
    // Turns m/s into km/h: 25 m/s are 90.
    speed = velocity.Length() * 3.6f;
    // Divides by TopSpeed and not by maxSpeed, which bonuses change, so the result may exceed 1.
    speedKoeff = speed / TopSpeed();
    // At full steering the threshold of 0.75 is passed above three quarters of the top speed; at
    // half steering, only above one and a half times it.
    drift = speedKoeff * std::abs(steerInput);
    if (isPlayer) Controller::AddScore(drift > DriftThreshold ? PointsInAStep : 0);
    // Here and not in the frame, or the car would hold the road better on a faster screen.
    body->AddOwnForce({sidewaysDrag * velocity.x, 0, 0});
    // At 5 km/h or less the direction of movement says little, so the car counts as not slipping.
    Drive(speed > 5 ? velocity.Normalized().x : 0);
}

void DriftCar::TurnBody() {
    const float degrees = steerInput * turnCurve.Evaluate(speedKoeff) * maxTurn;
    // The turn is added to the present rotation in each step, so the heading keeps changing while
    // the steering is held.
    if (degrees != 0) body->TurnTo(Quaternion::Euler(0, degrees, 0) * GetTransform().Rotation());
}

void DriftCar::Push(float grip) {
    body->AddOwnForce({0, 0, grip * boostCurve.Evaluate(speedKoeff) * body->Mass() * maxBoost});
}

}  // namespace Vrumble::Legacy
