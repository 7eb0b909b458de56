/*
 * Registers a loader that turns each ".csv" file into a progression asset holding the raw text.
 * Parsing waits until a level is first asked for or `Refresh` is called.
 */
#include "vehicles/catalogue/upgrades/VehicleCSVProgression.h"

#include "engine/assets/AssetLoader.h"
#include "engine/platform/Files.h"

namespace Vrumble {

DEFINE_TYPE(LeveledStatsVehicleProgression, BASES(VehicleProgressionAsset))
DEFINE_TYPE(VehicleCSVProgression, BASES(LeveledStatsVehicleProgression) FIELDS(text))

static const AssetLoader tableLoader(".csv", &TypeOf<VehicleCSVProgression>,
                                     [](const std::filesystem::path& file) -> Asset* {
                                         auto* progression = new VehicleCSVProgression();
                                         // A file that can't be read still gives an asset, with an
                                         // empty text.
                                         progression->text = Files::Read(file).value_or("");
                                         return progression;
                                     });

}  // namespace Vrumble
