#pragma once

#include "vehicles/catalogue/assets/VehicleConfigurator.h"

namespace Vrumble {

/// Makes a zombie boss of each vehicle that it configures: the display points at it, and weapons prefer it.
class ZombieBossConfigurator final : public VehicleConfiguratorAsset {
    DECLARE_TYPE(ZombieBossConfigurator)

public:
    void Configure(VehicleController& vehicle) const override;
};

}  // namespace Vrumble
