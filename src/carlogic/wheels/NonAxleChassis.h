#pragma once

#include <vector>

#include "carlogic/wheels/Chassis.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class AbstractWheel;
class Wheel;

/// Any number of wheels, which the engine drives one by one.
class NonAxleChassis final : public Chassis {
    DECLARE_TYPE(NonAxleChassis)
public:
    const std::vector<Handle<Wheel>>& Wheels() const { return wheels; }
    std::vector<AbstractWheel*> AllWheels() const override;
    float AverageRPMCoeff() const override;

private:
    std::vector<Handle<Wheel>> wheels;
};

}  // namespace Vrumble
