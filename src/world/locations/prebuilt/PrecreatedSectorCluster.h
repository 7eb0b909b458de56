#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "world/locations/EnemySpawnPolicy.h"
#include "world/locations/prebuilt/GridedPoints.h"
#include "world/map/IPlayerMoveListener.h"
#include "world/map/IPositionBunchProvider.h"

namespace Vrumble {

/// Makes its object an area that a ride can take place in, and knows where cars appear there.
class PrecreatedSectorCluster final : public Component, public IPositionBunchProvider, public IPlayerMoveListener {
    DECLARE_TYPE(PrecreatedSectorCluster)
public:
    EnemySpawnPolicy GetEnemySpawnPolicy() const { return enemySpawnPolicy; }

    /// The spawn points in the player's quarter of the area.
    std::vector<Vector3> GetPoints() const override;
    /// The spawn points in the quarter that holds the position.
    const std::vector<Handle<Transform>>& GetSpawnPointObjects(Vector3 position) const;
    /// Null when there are none, which is logged.
    const Transform* GetRandomSpawnPoint() const;

    void OnPlayerMove(Vector3 position) override { lastPlayerPos = position; }

protected:
    void OnCreate() override;

private:
    std::vector<Vector3> spawnPoints;  ///< a note of the designers; cars appear at the objects
    std::vector<Handle<Transform>> spawnPointObjects;
    EnemySpawnPolicy enemySpawnPolicy = EnemySpawnPolicy::Default;

    Vector3 lastPlayerPos;
    GridedPoints points;
};

}  // namespace Vrumble
