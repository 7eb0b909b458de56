#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"
#include "world/locations/EnemySpawnPolicy.h"

namespace Vrumble {

/// What the generator prepares at the start of a ride.
enum class PregenMode {
    InfoOnly,         ///< what will stand where
    PregenSectors,    ///< decides the cells ahead and builds their sectors, hidden
    ReusableSectors,  ///< behaves like `PregenSectors`
};
ENUM_NAMES(PregenMode, InfoOnly, PregenSectors, ReusableSectors)

/// How far ahead an endless district is built, and how fast it goes away.
struct MapGeneratingConfig {
    REFLECT_RECORD(MapGeneratingConfig,
                   FIELDS(pregenRadius, pregenMode, generateRadius, destroyPerGenerateCycle, enemySpawnPolicy))

    int pregenRadius = 30;  ///< sectors around the start that are decided at once
    PregenMode pregenMode = PregenMode::InfoOnly;
    int generateRadius = 2;           ///< sectors around the player that stand
    int destroyPerGenerateCycle = 5;  ///< of so many moves of the player one clears what is far away; 0: none
    EnemySpawnPolicy enemySpawnPolicy = EnemySpawnPolicy::Default;
};

}  // namespace Vrumble
