#pragma once

#include <memory>

#include "engine/assets/Asset.h"
#include "vehicles/driving/DrivingInput.h"

namespace Vrumble {

class ITargetProvider;
class VehicleController;

/// How a car drives that no player sits in. The asset is shared; every car gets a driver of its own.
class AIDemeanor : public Asset {
    DECLARE_TYPE(AIDemeanor)
public:
    /// A driver for that car alone. Its memory lives as long as the result.
    virtual IDrivingInputSource StartProcesses(VehicleController& host,
                                               std::shared_ptr<ITargetProvider> targetProvider) const = 0;
};

}  // namespace Vrumble
