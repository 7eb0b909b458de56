#pragma once

#include <string>

#include "engine/scene/Handle.h"
#include "vehicles/IVehicleView.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble {

/// A vehicle as it stands in the world, whether anybody drives it or not.
struct VehicleRepresentation {
    std::string modelName;
    Handle<VehiclePhysicalModel> physicalModel;
    Handle<IVehicleView> view;

    /// Nothing happens to one that has its physics.
    void EnablePhysics() const;
    /// It stands still, and nothing meets it.
    void DisablePhysics() const;
};

}  // namespace Vrumble
