#include "world/locations/LocationData.h"

#include "core/logs/Log.h"
#include "core/settings/ResourceLoader.h"

namespace Vrumble {

DEFINE_TYPE(LocationData, BASES(LocationGenerateSettings) FIELDS(folderName, selectionPriority, rareSectorChance,
                                                                 veryRareSectorChance, sectorSize, enemySpawnPolicy))

std::uint8_t LocationData::SectorSize() const {
    constexpr std::uint8_t usual = 15;
    if (sectorSize != 0) return sectorSize;
    Log::Warning("The location data \"" + folderName + "\" have no sector size; it is 15 now");
    return usual;
}

std::vector<SceneObject*> LocationData::LoadSectorTemplates() const {
    return ResourceLoader::LoadAllTemplates(SECTORS_FOLDER + folderName);
}

}  // namespace Vrumble
