#pragma once

#include <queue>
#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "core/names/NameAnnotation.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"
#include "ride/police/CopAIMetadata.h"
#include "vehicles/catalogue/assets/VehicleAsset.h"
#include "vehicles/catalogue/assets/VehicleConfigurator.h"

namespace Engine {
class Transform;
}

namespace Vrumble {

class DamageSource;

/// One kind of police car: how many there may be, and what a wreck is worth. It counts the cars of all rides, so those
/// of the last one have to be gone before as many come again.
class EnemyType {
    REFLECT_RECORD(EnemyType, FIELDS(maxCount, asset) NAMED_FIELD(scoreTypeName, ScoreTypePopup().OrNone())
                                  FIELDS(vrumbleReward, _individualConfigurator) NEEDED(maxCount, asset))

public:
    EnemyType() = default;
    EnemyType(int maxCount, VehicleAsset& asset, std::uint32_t vrumbleReward)
        : maxCount(maxCount), asset(&asset), vrumbleReward(vrumbleReward) {}

    int MaxCount() const { return maxCount; }
    std::uint32_t VrumbleReward() const { return vrumbleReward; }
    VehicleAsset* Asset() const { return asset; }
    const std::string& ScoreTypeName() const { return scoreTypeName; }
    std::string Name() const { return asset->Name(); }
    PursuitInfo WantedInfo() const;
    SpawnInfo GetSpawnInfo() const;
    /// Null when the cars are configured like all others.
    VehicleConfiguratorAsset* Configurator() const { return _individualConfigurator; }

    bool IsAvailableToSpawnAtRank(int rank) const { return WantedInfo().IsActualRank(rank); }
    /// Whether the type comes at the current rank, and has room for one more car.
    bool IsAvailableToSpawn();

    /// A car with a driver after the player. It waits for its launch.
    VehicleController& Spawn(Vector3 position);
    /// Makes cars for this ride in advance. They rest below the container.
    void PreCreate(Transform& container, int count);

private:
    VehicleController& CreateAI(Vector3 position) const;
    VehicleController* TakePreCreated();
    static void OnCrash(const VehicleController& car, const PursuitInfo& wantedInfo, std::uint32_t vrumbleReward,
                        const std::string& scoreTypeName);

    int maxCount = 0;
    Handle<VehicleAsset> asset;
    std::string scoreTypeName = "kill.cop_car";  ///< counted for each wreck that the player sees
    std::uint32_t vrumbleReward = 0;             ///< vrumble points for a wreck
    Handle<VehicleConfiguratorAsset> _individualConfigurator;

    std::vector<Handle<VehicleController>> spawned;  ///< wrecks included, until they disappear
    std::queue<Handle<VehicleController>> preCreated;
};

}  // namespace Vrumble
