#pragma once

#include "core/effects/ActivableEffectHost.h"
#include "core/names/Literals.h"
#include "engine/events/EventList.h"
#include "engine/math/Quaternion.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Base of the guns that stand in the world. One turns to what it is told to, and fires while it is activated.
class Gun : public ActivableEffectHost {
    DECLARE_TYPE(Gun)
public:
    /// Raised by each step of aiming that ends on the target.
    EventList<> OnTargetAtGunpoint;

    virtual bool Ready() const { return false; }

    Vector3 MuzzlePoint() const;
    Vector3 Forward() const;
    Vector3 FarthestTarget() const { return MuzzlePoint() + Forward() * range; }
    float DistanceFrom(Vector3 target) const { return Distance(MuzzlePoint(), target); }
    bool IsInRange(Vector3 target) const { return DistanceFrom(target) <= range; }

    Quaternion LookToTarget(Vector3 target) const;
    /// Turns as far towards the target as it can in a physics step.
    virtual void AimStep(Vector3 target);
    /// The tolerance is drawn anew at each call.
    bool IsTargetAtGunpoint(Vector3 target) const;
    /// Aims in every physics step, until the target is gone or another one is given.
    void FollowTheTarget(Handle<Transform> target);

protected:
    Gun() = default;

    LayerMask layerMask = Layers({Literals::LAYER::CAR});  ///< what shots can hit
    float range = 10;                                      ///< m from the muzzle

private:
    Vector3 muzzleOffset;        ///< m, in the gun's own space
    float angleAccuracy = 8;     ///< degrees; the most by which it may be off and still count as aimed
    float maxRotateSpeed = 120;  ///< degrees a second

    DisposableSet aiming;
};

}  // namespace Vrumble
