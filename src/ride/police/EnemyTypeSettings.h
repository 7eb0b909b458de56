#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "ride/police/EnemyType.h"
#include "vehicles/driving/CurvedValue.h"

namespace Vrumble {

class EnemyCarsMap;

/// Which police there are in a ride, and how often they come.
class EnemyTypeSettings final : public ScriptableSettings<> {
    DECLARE_TYPE(EnemyTypeSettings)
public:
    /// Times in seconds of play.
    struct Timings {
        REFLECT_RECORD(Timings, FIELDS(firstSpawnDelay, cycleTime, spawnInterval) NEEDED(cycleTime))

        float firstSpawnDelay = 0;  ///< before the first interval
        float cycleTime = 1;        ///< for the whole of the interval's curve
        CurvedValue spawnInterval;
    };

    /// A type of police car, as the server tells it.
    struct EnemyType_FromConfig {
        REFLECT_RECORD(EnemyType_FromConfig, FIELDS(maxCount, assetName, vrumbleReward))

        int maxCount = 0;
        std::string assetName;
        std::uint32_t vrumbleReward = 0;
    };
    /// What the server can change.
    struct ConfigableData {
        REFLECT_RECORD(ConfigableData, FIELDS(timings, enemies, preCreationValue))

        Timings timings;
        std::vector<EnemyType_FromConfig> enemies;
        int preCreationValue = 0;

        /// Raises DataError for counts that would fill the memory with cars, and for wrecks that pay beyond measure.
        void CheckLimits() const;
    };

    /// Finds a place in that direction of a point, at least so many degrees off the player's heading. None when there
    /// is no room.
    using PointFunc = std::function<std::optional<Vector3>(Vector3 position, Vector3 direction, float leastAngle)>;

    float FirstSpawnDelay() const { return spawnTimings.firstSpawnDelay; }
    /// Seconds until the next one, at that time of the ride.
    float GetSpawnInterval(double time) const {
        return spawnTimings.spawnInterval.Evaluate(float(time) / spawnTimings.cycleTime);
    }
    /// Seconds for which the player may lose sight of a police car.
    float MaxOverScreenTime() const { return maxOverScreenTime; }

    /// Whether a wreck of one of them counts as that, such as "kill.cop_car".
    bool Has(const std::string& scoreTypeName) const;
    /// The most cars that may be on the road at once, at any rank but the highest.
    int MaxTotalSimultaneouslyEnemies() const;
    /// The types that may come at the current rank, and have room for one more.
    std::vector<EnemyType*> GetAvailablesToSpawn();
    /// The way on the ground that lies so many degrees clockwise from north.
    static Vector3 GetDirection(float playerDirAngle);

    void PreCreateCops(Transform& container);
    /// Sends a car that may come at the current rank, somewhere around the player. Null when nobody can.
    VehicleController* SpawnRandomAvailable(const Transform& player, const PointFunc& pointFunc);

    ConfigableData GetConfigableData() const;
    /// Replaces these settings until the program ends. A car that the map doesn't know is left out, and logged. Data
    /// beyond the limits raises DataError, and changes nothing.
    void Apply(const ConfigableData& data, const EnemyCarsMap& cars);

private:
    void Configure(VehicleController& car, const EnemyType& type) const;

    Timings spawnTimings;
    std::vector<EnemyType> enemies;
    int preCreationValue = 4;     ///< cars made in advance, for each that may be there at each rank
    float maxOverScreenTime = 3;  ///< seconds
    Handle<VehicleConfiguratorAsset> configuratorAsset;
};

}  // namespace Vrumble
