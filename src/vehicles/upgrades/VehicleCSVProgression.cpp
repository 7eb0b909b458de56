/*
 * Registers the abstract levelled progression and the one read from a text asset.
 */
#include "vehicles/upgrades/VehicleCSVProgression.h"

namespace Vrumble {

DEFINE_TYPE(LeveledStatsVehicleProgression, BASES(VehicleProgressionAsset))
DEFINE_TYPE(VehicleCSVProgression, BASES(LeveledStatsVehicleProgression) FIELDS(textAsset))

}  // namespace Vrumble
