#pragma once

#include "engine/assets/Asset.h"
#include "vehicles/catalogue/upgrades/IVehicleProgression.h"

namespace Vrumble {

class CarUpgradeSettings;

/// What a car's upgrade levels are worth, as a designer's asset.
class VehicleProgressionAsset : public Asset, public IVehicleProgression {
    DECLARE_TYPE(VehicleProgressionAsset)

public:
    virtual CarUpgradeSettings& Settings() const;
    StatPoints GetPointsAtLevel(int level) const override;
    /// Reads anew what it is made from.
    virtual void Refresh() {}
    virtual bool IsValid() const { return true; }
};

}  // namespace Vrumble
