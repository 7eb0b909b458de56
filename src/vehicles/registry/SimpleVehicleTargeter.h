#pragma once

#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

/// Keeps to one vehicle as long as its body exists.
class SimpleVehicleTargeter {
public:
    /// Null when it is gone.
    VehicleController* Target() const { return target; }
    bool IsTargetInvalid() const { return !target || !target->GetBody(); }
    /// False while there is another.
    bool TrySetTarget(VehicleController* value) {
        if (!IsTargetInvalid()) return false;
        target = value;
        return true;
    }
    bool TrySetPlayerAsTarget() { return TrySetTarget(VehicleRegistry::CurrentPlayer()); }

private:
    Handle<VehicleController> target;
};

}  // namespace Vrumble
