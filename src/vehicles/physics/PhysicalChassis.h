#pragma once

#include <vector>

#include "vehicles/physics/PhysicalAxle.h"
#include "vehicles/stats/ChassisStats.h"

namespace Vrumble {

/// A car's wheels, as its engine moves them. All axles drive and brake, one steers.
class PhysicalChassis {
public:
    /// Every two wheels with a parent of their own are an axle. An error in the console tells of wheels that don't
    /// pair up.
    void Valididate(const std::vector<WheelCollider*>& wheels);
    void Init(const ChassisStats& value);
    /// Counted from the front; the last one if there are fewer.
    void SetSteerAxle(int index);

    /// From front to back, if the template has them so.
    const std::vector<PhysicalAxle>& Axles() const { return axles; }
    const PhysicalAxle& SteerAxle() const { return axles[steerAxleIndex]; }
    /// The wheels that exist, axle by axle, the left one first.
    std::vector<WheelCollider*> AsEnumerable() const;
    void ForEach(auto&& action) const {
        for (const PhysicalAxle& axle : axles) action(axle);
    }
    bool IsValid() const;
    /// A wheel touches the ground.
    bool IsGrounded() const;

    void Drive(float torque) const;
    void Brake(float torque) const;
    /// From -1 to 1.
    void Steer(float coefficient) const;
    /// In degrees; the right wheel turns further to the right by twice `delta`.
    void Steer(float angle, float delta) const { SteerAxle().Steer(angle, delta); }
    /// A wreck lies on its belly.
    void OnCrash() const { SetEnabled(false); }
    /// Switches all wheels.
    void SetEnabled(bool value) const;
    /// The layer decides what the wheels roll on.
    void SetWheelLayer(int layer) const;

private:
    std::vector<PhysicalAxle> axles;
    std::size_t steerAxleIndex = 0;
    ChassisStats stats;
};

}  // namespace Vrumble
