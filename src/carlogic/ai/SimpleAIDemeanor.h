#pragma once

#include "carlogic/ai/AIDemeanor.h"
#include "carlogic/ai/ChaseSettings.h"

namespace Vrumble {

/// Chases its target along the roads and rams it.
class SimpleAIDemeanor final : public AIDemeanor {
    DECLARE_TYPE(SimpleAIDemeanor)
public:
    /// A copy whose cars begin as the config says.
    SimpleAIDemeanor& Create(const OverrideableCarInitialConfig& config) const;

    IDrivingInputSource StartProcesses(VehicleController& host,
                                       std::shared_ptr<ITargetProvider> targetProvider) const override;

private:
    ChaseSettings chase;
};

}  // namespace Vrumble
