/*
 * Picks a target for a gun and turns the gun's model towards it in each simulation step.
 * `SeekTarget` only chooses; `CheckTarget` starts the chase, which raises `Aimed` in the steps
 * that count as on target. The chase reads `target` anew in each step, so a new choice takes
 * effect without a restart. It ends with `TargetLost` once the target is no longer valid, or
 * silently through `Dispose`. Range is measured from the muzzle, but turns are worked out from the
 * model's own position.
 */
#include "combat/weapons/aiming/Aimer.h"

#include <cmath>
#include <numbers>
#include <utility>

#include "combat/weapons/controllers/GunController.h"
#include "combat/weapons/targets/TargetSeeker.h"
#include "combat/weapons/views/WeaponView.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/math/Random.h"
#include "engine/physics/Body.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"

namespace Vrumble::WeaponSystem {

Aimer::Aimer(const AimStats& aimStats, std::shared_ptr<TargetSeeker> targetSeeker, GunController& gun)
    : aimStats(aimStats), targetSeeker(std::move(targetSeeker)), gun(&gun) {}

Vector3 Aimer::MuzzlePoint() const {
    return gun->View().AttackOrigin().Position();
}

Vector3 Aimer::Forward() const {
    return gun->View().AttackOrigin().Forward();
}

float Aimer::Range() const {
    return gun->Data().range;
}

Quaternion Aimer::LookToTarget(Vector3 point) const {
    return Quaternion::LookRotation(point - gun->GetTransform().Position());
}

Quaternion Aimer::LookToTargetClamped(Vector3 point) const {
    return gun->GunPoint().rotationLimits.ClampRotation(LookToTarget(point));
}

Vector3 Aimer::GetDirection(float angle, Vector3 axis) const {
    return Quaternion::AngleAxis(angle, axis) * gun->GetTransform().Forward();
}

// The order of the tests matters: the range needs the gun, and the body may be read only once the
// target is known to be set.
bool Aimer::IsValidTarget() const {
    // A car that is switched off has left the world, though it still has a place.
    return gun && target && target.body->Owner().IsActive() && IsInRange(target.Position()) && !target.IsDestroyed();
}

bool Aimer::SeekTarget() {
    target = targetSeeker->GetActualTarget(gun->GetTransform(), Range());
    return IsValidTarget();
}

// An equal target returns before any check. A different one that isn't valid, such as an empty
// one, is reported as lost at once.
void Aimer::CheckTarget(const PhysicalDamageable& newTarget) {
    if (newTarget == target) return;
    chasing.Clear();
    target = newTarget;
    CheckTarget();
}

void Aimer::CheckTarget() {
    if (!IsValidTarget()) return OnTargetLost();
    ChaseTarget();
}

void Aimer::ChaseTarget() {
    // A second subscription would turn the gun twice in each step, at double its speed.
    if (chasing.Count() > 0) return;  // it follows whatever the target is
    // After the solver, when the target is where the shot will find it.
    chasing.Add(Frame::At(Phase::Simulation).Subscribe([this] {
        if (!IsValidTarget()) return OnTargetLost();
        AimStep(target.AimPoint());
    }));
}

void Aimer::OnTargetLost() {
    // Ended before the event, so that a listener can start a new chase at once. Cleared
    // afterwards, that new chase would be lost.
    chasing.Clear();
    Console::Log("On target lost");
    TargetLost().Raise();
}

void Aimer::AimStep(Vector3 point) {
    Transform& model = gun->GetTransform();
    // At 120 degrees a second and a step of 0.02 s, the model turns by at most 2.4 degrees here.
    // The limits are applied after the turn, so the gun can't pass them wherever the target is.
    const Quaternion turned =
        RotateTowards(model.LocalRotation(), DesiredRotation(point), aimStats.maxRotateSpeed * Time::PhysicsStep());
    model.SetLocalRotation(Quaternion::Euler(gun->GunPoint().rotationLimits.ClampAngles(turned.EulerAngles())));
    if (IsTargetAtGunpoint(point)) Aimed().Raise();
}

// The result is relative to the mount, so the model must have a parent.
Quaternion Aimer::DesiredRotation(Vector3 point) const {
    const Transform& mount = *gun->GetTransform().Parent();
    // A gun that can't turn full circle must not cross its back. With the muzzle at 120 degrees
    // and the target at -100, the gap is 220, so it heads for its rest pose; once the muzzle is
    // below 80, the gap is under 180 and it turns straight to the target.
    if (!gun->GunPoint().rotationLimits.CanRotateAround()) {
        const auto bearing = [&](Vector3 of) { return PhysicsExtensions::AngleTo(mount, of, mount.Up()); };
        // The short way would lead across its back: it swings through its rest pose.
        if (std::abs(bearing(MuzzlePoint()) - bearing(point)) >= 180) return Quaternion::Identity();
    }
    return Quaternion::LookRotation(mount.DirectionToLocal(point - gun->GetTransform().Position()));
}

bool Aimer::IsTargetAtGunpoint(Vector3 point) const {
    const Transform& model = gun->GetTransform();
    const Vector3 way = point - model.Position();
    // The lengths of both products scale alike, so `way` needs no normalising, and the angle comes
    // out between 0 and 180 degrees.
    const float radians = std::atan2(Cross(model.Forward(), way).Length(), Dot(model.Forward(), way));
    // The tolerance is drawn anew in each step. With an accuracy of 8 and an even draw, an error
    // of 2 degrees passes in about 75% of the steps, one of 6 in about 25%, and one above 8 never.
    return radians * 180 / std::numbers::pi_v<float> <= Random::Shared().Real(0, aimStats.angleAccuracy);
}

void Aimer::Dispose() {
    // The listeners go first, so nobody hears of the end. With the target emptied, `IsValidTarget`
    // stays false until another is set.
    IAimer::Dispose();
    target = {};
    chasing.Clear();
}

}  // namespace Vrumble::WeaponSystem
