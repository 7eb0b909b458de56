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
    void FindAxles(const SceneObject& car);
    void Init(const ChassisStats& value);
    /// Counted from the front; the last one if there are fewer.
    void SetSteerAxle(int index);

    /// From front to back, if the template has them so.
    const std::vector<PhysicalAxle>& Axles() const { return axles; }
    bool IsValid() const;
    /// A wheel touches the ground.
    bool IsGrounded() const;

    void Drive(float torque) const;
    void Brake(float torque) const;
    /// From -1 to 1.
    void Steer(float coefficient) const;
    /// Switches all wheels.
    void SetEnabled(bool value) const;
    /// The layer decides what the wheels roll on.
    void SetWheelLayer(int layer) const;

private:
    std::vector<PhysicalAxle> axles;
    std::size_t steerAxle = 0;
    ChassisStats stats;
};

}  // namespace Vrumble
