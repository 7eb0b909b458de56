#pragma once

#include <memory>

#include "carlogic/ai/AIDemeanor.h"
#include "carlogic/ai/ITargetProvider.h"
#include "carlogic/ai/RayConfig.h"
#include "vehicles/driving/DrivingInput.h"

namespace Vrumble {

class VehicleController;

/// Drives straight at its target with full steering, as a behaviour tree decides from time to time.
class AIDemeanor_BT final : public AIDemeanor {
    DECLARE_TYPE(AIDemeanor_BT)
public:
    IDrivingInputSource StartProcesses(VehicleController& host,
                                       std::shared_ptr<ITargetProvider> targetProvider) const override;

    float Interval = 0.15f;  ///< seconds between two decisions; 0 for every frame

private:
    RayConfig rayConfig;
};

}  // namespace Vrumble
