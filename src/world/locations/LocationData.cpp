/*
 * Supplies the sector size and the sector templates of a district from its designer data.
 */
#include "world/locations/LocationData.h"

#include "core/logs/Log.h"
#include "core/names/NameAnnotation.h"
#include "core/settings/ResourceLoader.h"
#include "engine/base/Format.h"
#include "world/map/Map.h"
#include "world/map/MapPreset.h"

namespace Vrumble {

DEFINE_TYPE(LocationData,
            BASES(LocationGenerateSettings) NAMED_FIELD(folderName, ResourcePathField("Prefabs/Sectors/", true))
                FIELDS(selectionPriority, startSector, rareSectorChance, veryRareSectorChance, sectorSize, presets,
                       enemySpawnPolicy))

std::uint8_t LocationData::SectorSize() const {
    // Zero stands for a size left out. The field stays zero, so each call warns again and answers
    // with the usual size.
    if (sectorSize != 0) return sectorSize;
    Log::Warning(Format("the sectors of \"{0}\" have no size; it is {1} now", folderName, Map::SECTOR_SIZE));
    return Map::SECTOR_SIZE;
}

std::vector<SceneObject*> LocationData::LoadSectorTemplates() const {
    // The folder name is appended as it is, so it has to be relative to the sectors folder.
    return ResourceLoader::LoadAllTemplates(SECTORS_FOLDER + folderName);
}

}  // namespace Vrumble
