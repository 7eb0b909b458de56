#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/scene/Handle.h"
#include "world/locations/EnemySpawnPolicy.h"
#include "world/locations/LocationGenerateSettings.h"

namespace Engine {
class SceneObject;
}

namespace Vrumble {

class MapPreset;
class Sector;

/// What decides between the sectors that fit a place.
enum class SelectionPriority {
    WeightSensetivity,  ///< by weight, even if a neighbour has the same template
    LessDuplicates,     ///< prefers a template of low weight to repeating a neighbour
};
ENUM_NAMES(SelectionPriority, WeightSensetivity, LessDuplicates)

/// What an endless district is made of.
class LocationData final : public LocationGenerateSettings {
    DECLARE_RECORD(LocationData)
public:
    static constexpr const char* SECTORS_FOLDER = "Sectors/";

    const std::string& FolderName() const { return folderName; }
    SelectionPriority Priority() const { return selectionPriority; }
    /// Where the ride begins, if the road layout has no start of its own.
    Sector* StartSector() const { return startSector; }
    /// The side of a sector in metres. Never 0: data that leave it out get the usual one, which is logged.
    std::uint8_t SectorSize() const;
    /// The road layouts.
    const std::vector<Handle<MapPreset>>& Presets() const { return presets; }
    const OverrideableSpawnPolicy& GetEnemySpawnPolicy() const { return enemySpawnPolicy; }

    /// Loads all templates in the location's folder.
    std::vector<SceneObject*> LoadSectorTemplates() const;

private:
    std::string folderName;  ///< in `Prefabs/Sectors/`
    SelectionPriority selectionPriority = SelectionPriority::LessDuplicates;
    Handle<Sector> startSector;
    float rareSectorChance = 0.25f;  ///< a note of the designers, like the next one
    float veryRareSectorChance = 0.05f;
    std::uint8_t sectorSize = 0;  ///< metres
    std::vector<Handle<MapPreset>> presets;
    OverrideableSpawnPolicy enemySpawnPolicy;
};

}  // namespace Vrumble
