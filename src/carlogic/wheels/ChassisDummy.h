#pragma once

#include <vector>

#include "carlogic/wheels/Chassis.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class WheelDummy;

/// The wheels of a parked car, which a crash blows off all at once.
class ChassisDummy final : public Chassis {
    DECLARE_TYPE(ChassisDummy)
public:
    void CrashWheels() override;

private:
    std::vector<Handle<WheelDummy>> wheels;
    float explosionForce = 1000;   ///< N·s
    float upwardsModifier = 1000;  ///< m by which the blast seems to come from below
    float radius = 10;             ///< m
};

}  // namespace Vrumble
