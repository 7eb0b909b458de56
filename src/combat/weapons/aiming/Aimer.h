#pragma once

#include <memory>

#include "combat/weapons/aiming/AimStats.h"
#include "combat/weapons/aiming/IAimer.h"
#include "combat/weapons/targets/PhysicalDamageable.h"
#include "engine/events/Disposable.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"

namespace Vrumble::WeaponSystem {

class GunController;
class TargetSeeker;

/// Turns a gun's model after its target, as far as the mounting point allows. The smaller the error, the likelier a
/// physics step counts as aimed.
class Aimer final : public IAimer {
public:
    Aimer(const AimStats& aimStats, std::shared_ptr<TargetSeeker> targetSeeker, GunController& gun);

    bool IsValidTarget() const override;
    PhysicalDamageable ActiveTarget() const override { return IsValidTarget() ? target : PhysicalDamageable(); }

    bool SeekTarget() override;
    void CheckTarget() override;
    void CheckTarget(const PhysicalDamageable& newTarget) override;
    void Dispose() override;

    Vector3 MuzzlePoint() const;
    /// Where the muzzle points.
    Vector3 Forward() const;
    /// How far the weapon reaches from its muzzle, in m.
    float Range() const;
    Vector3 FarthestTarget() const { return MuzzlePoint() + Forward() * Range(); }
    float DistanceFrom(Vector3 point) const { return Distance(MuzzlePoint(), point); }
    bool IsInRange(Vector3 point) const { return DistanceFrom(point) <= Range(); }
    /// The rotation in the world with which the gun would face the point.
    Quaternion LookToTarget(Vector3 point) const;
    /// `LookToTarget` within the limits of the mounting point.
    Quaternion LookToTargetClamped(Vector3 point) const;
    /// Where the gun would face after a turn by so many degrees about that axis.
    Vector3 GetDirection(float angle, Vector3 axis) const;

private:
    void ChaseTarget();
    void OnTargetLost();
    void AimStep(Vector3 point);
    Quaternion DesiredRotation(Vector3 point) const;
    bool IsTargetAtGunpoint(Vector3 point) const;

    AimStats aimStats;
    std::shared_ptr<TargetSeeker> targetSeeker;
    Handle<GunController> gun;
    PhysicalDamageable target;
    DisposableSet chasing;
};

}  // namespace Vrumble::WeaponSystem
