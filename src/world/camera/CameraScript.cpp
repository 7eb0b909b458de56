/*
 * Carries the camera rig after a body. A target comes from the event of a player's car or from a
 * direct call, and the rig jumps to it at once. After that each late frame reads the speed
 * coefficient once and uses it to lead, move, turn and size the picture. The lead must be worked
 * out before the move, which adds it to the target's place.
 */
#include "world/camera/CameraScript.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "core/commands/GlobalCommands.h"
#include "core/graphics/RideCamera.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "vehicles/VehicleController.h"
#include "vehicles/driving/TouchInput.h"
#include "vehicles/registry/VehicleMessages.h"

namespace Vrumble {

DEFINE_TYPE(CameraScript, BASES(DisposableBehaviour)
                              FIELDS(visibleRadius, positionOffset, maxForwardOffset, smoothCoeff, useLerp,
                                     posLerpFactor, baseEulerY, rotateFactor, angVelosityThreshold, controlCameraSize,
                                     rotatable, fov, offset, pivot, cam, listener, animator))

namespace {

constinit Handle<CameraScript> newestRig;

/// Steering that counts as driving straight on, squared.
constexpr float LooseSteer = 0.1f;

// Never overshoots: from 0 towards 10, a distance of 3 gives 3 and one of 12 gives 10. Equal
// points return early, which keeps the division from a length of zero.
Vector3 MovedTowards(Vector3 from, Vector3 to, float distance) {
    const Vector3 way = to - from;
    const float length = way.Length();
    return length <= distance ? to : from + way * (distance / length);
}

/// The shorter way, in degrees.
float SignedAngle(float degrees) {
    // The second remainder lifts negative angles: -270 becomes 90. An angle of 270 stays so here
    // and becomes -90 below.
    const float turn = std::fmod(std::fmod(degrees, 360.0f) + 360, 360.0f);
    return turn > 180 ? turn - 360 : turn;
}

}  // namespace

CameraScript::GameStates& CameraScript::GameState() {
    static GameStates state = GameStates::Start;
    return state;
}

Handle<CameraScript> CameraScript::Instance() {
    return newestRig;
}

void CameraScript::OnCreate() {
    newestRig = this;
    RideCamera::SetCurrent(cam);
    // Kept before anything turns the rig, as switching the rotation off returns to it.
    startRot = GetTransform().Rotation().EulerAngles();
    if (!animator) animator = Get<Animator>();
    if (pivot) pivot->SetLocalPosition(offset);
    AddToThis(VehicleMessages::PlayerAppeared().Subscribe([this](VehicleController& player) { Follow(player); }));
    GlobalCommands::ShakeCamera().SetExecutor(*this, [this] { Shake(); });
}

void CameraScript::Follow(VehicleController& player) {
    Body* body = player.GetBody();
    if (!body) return;
    // Holds a handle, not the reference, so the coefficient falls to 0 when the car is gone.
    SetTarget(*body, [car = Handle<VehicleController>(&player)] { return car ? car->GetSpeedCoeff() : 0; });
    AddToThis(player.Crashed().Subscribe([this](const DamageSource&) { Shake(); }));
}

void CameraScript::SetTarget(Body& body, std::function<float()> speedCoefficient) {
    targetBody = &body;
    // Must be set before the jump, which asks it for the picture's size.
    getSpeedCoeff = std::move(speedCoefficient);
    MoveImmediate();
}

void CameraScript::MoveImmediate() {
    MoveImmediate(getSpeedCoeff ? getSpeedCoeff() : 0);
}

void CameraScript::MoveImmediate(float speedCoefficient) {
    if (targetBody) GetTransform().SetPosition(targetBody->GetTransform().Position());
    if (cam) cam->SetOrthographicSize(CalcTargetOrthSize(speedCoefficient));
}

// With 9 and 14, a coefficient of 0.5 gives 11.5.
float CameraScript::CalcTargetOrthSize(float speedCoefficient) const {
    return Lerp(fov.x, fov.y, speedCoefficient);
}

void CameraScript::Shake() {
    if (animator) animator->SetTrigger("Crash");
}

void CameraScript::SetRotatable(bool value) {
    if (rotatable == value) return;
    rotatable = value;
    if (!value) GetTransform().SetRotation(Quaternion::Euler(startRot));
}

void CameraScript::OnLateFrame() {
    if (!targetBody) return;
    if (GameState() == GameStates::Selection) return ShowSelection();
    if (GameState() == GameStates::GameOver) return;

    const float speedCoefficient = getSpeedCoeff ? getSpeedCoeff() : 0;
    Lead(speedCoefficient);
    Move();
    TurnBehindTarget(speedCoefficient);
    // Goes a part of the gap that equals the frame's seconds: from 9 towards 14, a frame of 0.02 s
    // gives 9.1.
    if (controlCameraSize && cam)
        cam->SetOrthographicSize(Lerp(cam->OrthographicSize(), CalcTargetOrthSize(speedCoefficient), Time::Delta()));
    if (listener) {
        const Vector3 ahead = GetTransform().Forward();
        listener->SetPosition(targetBody->GetTransform().Position());
        // Without the height, the camera's downward look doesn't tilt the listener.
        listener->SetForward({ahead.x, 0, ahead.z});
    }
    if (animator) animator->SetFloat("Drift", speedCoefficient);
}

void CameraScript::ShowSelection() {
    // Half a radian a second, so a round takes about 12.6 seconds. It circles the world's origin,
    // not the target.
    const float angle = 0.5f * static_cast<float>(Time::Now());
    GetTransform().SetPosition(
        {positionOffset.x * std::sin(angle), positionOffset.y, positionOffset.z * std::cos(angle)});
    GetTransform().LookAt({0, 0.5f, 0});
    if (!cam) return;
    cam->SetOrthographic(false);
    cam->SetFieldOfView(60);
}

void CameraScript::Lead(float speedCoefficient) {
    const Vector3 forwardOffset = targetBody->Velocity().Normalized() * (maxForwardOffset * speedCoefficient);
    // Limits how fast the lead changes, so a sudden turn or stop doesn't jerk the picture. At 1
    // m/s, a lead of 0.5 m takes half a second to build up.
    smoothedForwardOffset = MovedTowards(smoothedForwardOffset, forwardOffset, smoothCoeff * Time::Delta());
}

/// The rig stays on the ground, whatever the car does.
void CameraScript::Move() {
    constexpr float UsualFrame = 1.f / 60;  // seconds
    const Vector3 target = targetBody->GetTransform().Position();
    const Vector3 wanted = Vector3(target.x, 0, target.z) + smoothedForwardOffset;
    if (!useLerp) return GetTransform().SetPosition(wanted);
    // In a usual frame it goes that part of the way, which leaves it behind a moving car. It stays as far behind in any
    // other frame: the picture would shake whenever frames begin unevenly.
    const float part = std::clamp(posLerpFactor * UsualFrame, 0.01f, 1.f);
    const Vector3 velocity = targetBody->Velocity(), speed(velocity.x, 0, velocity.z);
    // The distance at which easing settles behind a steady car. A factor of 20 makes the part 1/3,
    // so at 30 m/s it is 1 m. The lower limit of the part keeps this division from zero.
    const Vector3 behind = speed * (UsualFrame * (1 - part) / part);
    // How far the rig is from its settled place of one frame ago; zero when it already follows
    // steadily.
    const Vector3 error = GetTransform().Position() - (wanted - speed * Time::Delta()) + behind;
    // With a part of 1/3, the error shrinks to 2/3 in 1/60 s and to 4/9 in 1/30 s, the same as two
    // usual frames.
    GetTransform().SetPosition(wanted - behind + error * std::pow(1 - part, Time::Delta() / UsualFrame));
}

void CameraScript::TurnBehindTarget(float speedCoefficient) {
    const float steer = TouchInput::Steer();
    const Vector3 spin = targetBody->AngularVelocity();
    // Both limits are squares: steering counts as straight below about 0.32, and a spin limit of 5
    // means about 2.2 rad/s.
    if (!rotatable || steer * steer >= LooseSteer || Dot(spin, spin) >= angVelosityThreshold) return;
    const float yaw = GetTransform().Rotation().EulerAngles().y;
    // For a car at 60, a base of -50 and a yaw of 350, the difference of -340 becomes a turn of
    // 20.
    const float way = SignedAngle(baseEulerY + targetBody->GetTransform().Rotation().EulerAngles().y - yaw);
    // The clamp keeps a long frame from turning past the goal.
    GetTransform().SetRotation(
        Quaternion::Euler(0, yaw + Clamp01(speedCoefficient * rotateFactor * Time::Delta()) * way, 0));
}

}  // namespace Vrumble
