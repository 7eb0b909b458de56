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
    /// Axles are counted from the front; the last one steers if there are fewer.
    void SetSteerAxle(int index);

    /// The axles from front to back, if the template has them so.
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
    /// Takes -1 to 1.
    void Steer(float coefficient) const;
    /// Turns the steering wheels to an angle in degrees; the right one turns further to the right by twice `delta`.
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
