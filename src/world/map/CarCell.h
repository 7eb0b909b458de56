#pragma once

#include "vehicles/VehicleController.h"
#include "world/map/Map.h"

namespace Vrumble::CarExtensions {

/// The cell of the district that the car's middle is in.
inline Cell GetCurrentCell(const VehicleController& car) {
    return Map::Position2Cell(car.GetTransform().Position());
}

}  // namespace Vrumble::CarExtensions
