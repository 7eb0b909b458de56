#pragma once

#include "engine/scene/Handle.h"
#include "world/locations/LocationGenerateSettings.h"
#include "world/map/IMapGeneratingProcessor.h"

namespace Engine {
class SceneObject;
}

namespace Vrumble {

/// Places an area that a designer has built, and nothing else.
class DummyMapGeneratingProcessor final : public IMapGeneratingProcessor {
public:
    /// Without a spawn point of the template the player starts at its origin.
    DummyMapGeneratingProcessor(const SceneObject& areaTemplate, const Transform* spawnPoint,
                                EnemySpawnPolicy enemySpawnPolicy, const LocationGenerateSettings& generateSettings);

    /// Never raised: the area has no sectors.
    Event<Sector&>& SectorGenerated() override { return sectorGenerated; }
    EnemySpawnPolicy GetEnemySpawnPolicy() const override { return enemySpawnPolicy; }
    Vector3 SpawnPosition() const override { return spawnPosition; }
    Quaternion SpawnRotation() const override { return spawnRotation; }
    /// The name of the area, wherever the position is.
    std::string TryGetSectorName(Vector3) const override;

    void Init(Transform& instantiateContainer) override;
    void StartProcessing() override {}
    IPositionBunchProvider* GetPositionBunchProvider() const override;
    void OnPlayerMove(Vector3 position) override;

private:
    Event<Sector&> sectorGenerated;
    LocationGenerateSettings generateSettings;
    Handle<const SceneObject> areaTemplate;
    Vector3 spawnPosition;
    Quaternion spawnRotation;
    EnemySpawnPolicy enemySpawnPolicy;

    // What the area itself offers; either can be missing.
    Handle<IPositionBunchProvider> positions;
    Handle<IPlayerMoveListener> moveListener;
};

}  // namespace Vrumble
