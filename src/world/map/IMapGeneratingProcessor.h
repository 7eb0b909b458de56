#pragma once

#include <memory>
#include <string>

#include "engine/events/Event.h"
#include "engine/math/Quaternion.h"
#include "world/locations/EnemySpawnPolicy.h"
#include "world/map/IPlayerMoveListener.h"

namespace Engine {
class Transform;
}

namespace Vrumble {

class IPositionBunchProvider;
class Sector;

/// Builds the district of one ride. Its end stops whatever it still does.
class IMapGeneratingProcessor : public IPlayerMoveListener {
public:
    /// Raised with each sector that has become visible.
    virtual Event<Sector&>& SectorGenerated() = 0;
    virtual EnemySpawnPolicy GetEnemySpawnPolicy() const = 0;
    /// Where the player starts; known after `Init`.
    virtual Vector3 SpawnPosition() const = 0;
    /// The way in which the player looks at the start.
    virtual Quaternion SpawnRotation() const { return {}; }
    /// The name of the template that stands there; "" where there is none.
    virtual std::string TryGetSectorName(Vector3 position) const = 0;

    /// Everything that it builds goes into the container.
    virtual void Init(Transform& instantiateContainer) = 0;
    /// Builds the surroundings of the start.
    virtual void StartProcessing() = 0;
    /// Null when the district has no places of its own for cars.
    virtual IPositionBunchProvider* GetPositionBunchProvider() const = 0;
};

/// Knows how to build a district.
class IMapGeneratingProcessorProvider {
public:
    virtual ~IMapGeneratingProcessorProvider() = default;
    /// Makes a new processor for each ride.
    virtual std::unique_ptr<IMapGeneratingProcessor> GetProcessor() const = 0;
};

}  // namespace Vrumble
