#pragma once

#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble {

/// A body without wheels, which its engine slides along the ground.
class SimplePhysicalModel final : public VehiclePhysicalModel {
    DECLARE_TYPE(SimplePhysicalModel)
};

}  // namespace Vrumble
