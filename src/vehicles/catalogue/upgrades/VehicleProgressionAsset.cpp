/*
 * Converts an asset's stats at a level into points. The settings come through the virtual
 * `Settings`, so a derived class can swap them and keep the conversion.
 */
#include "vehicles/catalogue/upgrades/VehicleProgressionAsset.h"

#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

DEFINE_TYPE(VehicleProgressionAsset, BASES(Asset))

CarUpgradeSettings& VehicleProgressionAsset::Settings() const {
    return CarUpgradeSettings::Current();
}

StatPoints VehicleProgressionAsset::GetPointsAtLevel(int level) const {
    return Settings().RawStatsToPoints(GetStatsAtLevel(level));
}

}  // namespace Vrumble
