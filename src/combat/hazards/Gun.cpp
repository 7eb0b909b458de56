/*
 * Turns a gun towards a point at a limited speed and raises an event when it points closely
 * enough. FollowTheTarget repeats AimStep by itself; Shooter calls AimStep from its own states
 * instead. Firing is left to the subclasses.
 */
#include "combat/hazards/Gun.h"

#include <cmath>

#include "core/physics/PhysicsExtensions.h"
#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(Gun, BASES(ActivableEffectHost) FIELDS(OnTargetAtGunpoint, layerMask, range, muzzleOffset, angleAccuracy,
                                                   maxRotateSpeed) CALLS(FollowTheTarget))

Vector3 Gun::MuzzlePoint() const {
    return GetTransform().ToWorld(muzzleOffset);
}

Vector3 Gun::Forward() const {
    return GetTransform().Forward();
}

Quaternion Gun::LookToTarget(Vector3 target) const {
    return Quaternion::LookRotation(target - GetTransform().Position());
}

void Gun::AimStep(Vector3 target) {
    Transform& place = GetTransform();
    // At 120 degrees a second, a step of 0.02 s turns the gun by 2.4 degrees at most.
    place.SetRotation(RotateTowards(place.Rotation(), LookToTarget(target), maxRotateSpeed * Time::PhysicsStep()));
    if (IsTargetAtGunpoint(target)) OnTargetAtGunpoint.Invoke();
}

bool Gun::IsTargetAtGunpoint(Vector3 target) const {
    // The smaller the error, the more draws pass: with an accuracy of 8, an error above 8 degrees
    // always fails.
    return std::abs(PhysicsExtensions::AngleTo(GetTransform(), target)) <= Random::Shared().Real(0, angleAccuracy);
}

void Gun::FollowTheTarget(Handle<Transform> target) {
    // Without this, the former target would go on pulling at the gun, too.
    aiming.Clear();
    aiming.Add(Frame::At(Phase::Simulation).Subscribe([this, target] {
        if (!target) return aiming.Clear();
        AimStep(target->Position());
    }));
}

}  // namespace Vrumble
