#pragma once

#include "vehicles/catalogue/assets/CarAsset.h"
#include "vehicles/stats/ArcadeCarStats.h"

namespace Vrumble {

/// Any car that drives as players like it.
class ArcadeCarAsset : public CarAsset {
    DECLARE_TYPE(ArcadeCarAsset)
public:
    /// The stats as the designer made them, without upgrades.
    const ArcadeCarStats& Stats() const { return stats; }
    /// The car's stats at an upgrade level.
    virtual ArcadeCarStats GetLeveledStats(int /*level*/) const { return stats; }

    VehicleController& CreateVehicle(const VehicleCreatingArgs& args) const override;

protected:
    ArcadeCarAsset() = default;

private:
    ArcadeCarStats stats;
};

}  // namespace Vrumble
