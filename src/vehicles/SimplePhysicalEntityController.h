#pragma once

#include "vehicles/VehicleController.h"

namespace Vrumble {

/// A vehicle without wheels, such as a zombie.
class SimplePhysicalEntityController final : public VehicleController {
    DECLARE_TYPE(SimplePhysicalEntityController)
};

}  // namespace Vrumble
