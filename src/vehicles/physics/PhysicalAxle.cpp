/*
 * Passes grip on to both wheels and lets skids follow them, frame by frame, from where each wheel
 * last hit the ground.
 */
#include "vehicles/physics/PhysicalAxle.h"

#include <cmath>

#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/view/Skid.h"

namespace Vrumble {
namespace {

void SetSkidDrifting(const WheelCollider& wheel, Skid& skid, float slipToSkid) {
    constexpr float Height = 0.02f;  // m above the road, which would hide it otherwise
    const auto& hit = wheel.GroundHit();
    // In the air, the skid keeps its last place and stops emitting.
    if (hit) skid.GetTransform().SetPosition(hit->point + hit->normal * Height);
    skid.SetEmit(hit && std::abs(hit->sidewaysSlip) >= slipToSkid);
}

}  // namespace

void PhysicalAxle::SetGrip(float grip, float drift) const {
    for (WheelCollider* wheel : {left.Get(), right.Get()}) {
        FrictionCurve friction = wheel->SidewaysFriction();
        // Multiplies what the wheel has now, so calls build on each other: 2 and then 0.5 gives
        // the old stiffness again.
        friction.stiffness *= grip;
        wheel->SetSidewaysFriction(friction);
        wheel->SetSlideTime(drift);
    }
}

Disposable PhysicalAxle::Bind(const VehicleSystem::Axle<Skid>& skidAxle, float slipToSkid) const {
    if (!skidAxle.IsValid()) return {};
    // The callback holds copies of both axles, so it doesn't depend on this one staying where it
    // is.
    return Streams::EveryFrame().Subscribe([axle = *this, skidAxle, slipToSkid](Unit) {
        if (!axle.IsValid() || !skidAxle.IsValid()) return;
        SetSkidDrifting(*axle.left, *skidAxle.left, slipToSkid);
        SetSkidDrifting(*axle.right, *skidAxle.right, slipToSkid);
    });
}

}  // namespace Vrumble
