#pragma once

#include <optional>
#include <vector>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"
#include "ride/police/EnemyOverscreenPunisher.h"

namespace Vrumble {

class EnemyTypeSettings;

/// Sends police after the player, one car at a time, from outside the picture.
class EnemySpawner final : public DisposableBehaviour {
    DECLARE_TYPE(EnemySpawner)
public:
    /// Chases that car from now on. The first police come after a while; a revived player gets the same respite.
    void Init(VehicleController& target);
    /// Police cars that are on the road stay.
    void StopSpawning() { spawning.Dispose(); }
    /// Takes all police off the road.
    void RemoveAll();
    /// Sends the next car at once, and goes on from there.
    void Begin();
    /// Seconds between two cars at this time of the ride.
    float SpawnInterval() const;

    /// False in locations where others send the enemies.
    static bool CheckSpawnAllowing();
    /// Where everybody belongs who is sent after the player.
    static Transform& EnemySpawnArea();
    /// The player's body; null when it is gone.
    static Transform* GetTarget();
    static void SetTarget(Transform* value);
    /// The top speed of the player's car, in m/s.
    static float GetDefaultMaxSpeed();
    /// Game time before which no police come.
    static double NextAvailableSpawnTime();
    static void SetNextAvailableSpawnTime(double value);

protected:
    void OnCreate() override;
    void OnFrame() override;
    void OnDisposing() override { StopSpawning(); }

private:
    void After(double seconds, void (EnemySpawner::*step)());
    void SpawnAfterCalculatedInterval();
    void SpawnAndContinueCycle();
    void SpawnRelateTarget(const Transform& player);
    std::optional<Vector3> GetSpawnPoint(const Transform& target, Vector3 direction, float leastAngle);

    Handle<Transform> spawnArea;
    Handle<Transform> pool;           ///< of the cars that wait for their turn
    float spawnDistance = 20;         ///< m from the player; grows when the camera sees that far
    float spawnDistanceCoeff = 0.3f;  ///< the smaller, the more the distance varies
    float radiusThreshold = 2.5f;     ///< m by which they keep out of the picture

    Handle<EnemyTypeSettings> enemyTypes;
    std::optional<EnemyOverscreenPunisher> overscreenPunisher;
    std::vector<Handle<VehicleController>> spawned;
    Disposable spawning;
};

}  // namespace Vrumble
