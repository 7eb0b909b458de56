#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class WheelCollider;
}  // namespace Engine

namespace Vrumble {

class AbstractWheel;

/// Two wheels of an older car. Either may be missing.
class Axle : public Component {
    DECLARE_TYPE(Axle)
public:
    AbstractWheel* Wheel_L() const { return left; }
    AbstractWheel* Wheel_R() const { return right; }
    WheelCollider* Left() const;
    WheelCollider* Right() const;

    bool IsDriving() const { return isDriving; }
    void SetDriving(bool value) { isDriving = value; }
    /// N·m on each wheel. Ignored by an axle that isn't driven.
    void Drive(float torque) const;
    void Brake(float force) const;

    bool TrueForOne(const std::function<bool(const AbstractWheel&)>& predicate) const;
    bool IsGrounded() const;
    bool IsDrifting() const;

    /// A missing wheel counts as 0.
    float Average(const std::function<float(const AbstractWheel&)>& selector) const;
    float AverageRPMCoeff() const;
    float AverageRPM() const;
    float AverageTorque() const;

private:
    Handle<AbstractWheel> left;
    Handle<AbstractWheel> right;
    bool isDriving = true;
};

}  // namespace Vrumble
