#pragma once

#include "carlogic/wheels/Chassis.h"

namespace Vrumble {

/// A steering axle and a rear one; both drive and brake.
class BiaxialChassis final : public Chassis {
    DECLARE_TYPE(BiaxialChassis)
public:
    void Drive(float torque) override;
    void Steer(float steerCoeff) override;
    void Brake() override { SetBrakes(brakeForce); }
    void ReleaseBrakes() override { SetBrakes(0); }

private:
    void SetBrakes(float force) const;
};

}  // namespace Vrumble
