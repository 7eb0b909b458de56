#pragma once

#include <memory>
#include <string>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/events/Event.h"
#include "engine/math/Quaternion.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class Location;
class IMapGeneratingProcessor;
class Sector;

/// Builds the district of the ride's location around the player's car. The ride's scene holds one.
class MapGenerator final : public DisposableBehaviour {
    DECLARE_TYPE(MapGenerator)

public:
    MapGenerator();
    ~MapGenerator() override;

    /// Null outside of rides.
    static MapGenerator* Instance() { return instance; }
    /// Null when the location can't be built.
    IMapGeneratingProcessor* Processor() const { return processor.get(); }

    /// Where the player's car starts; the origin without a district.
    static Vector3 SpawnPosition();
    static Quaternion SpawnRotation();
    /// The name of the template that stands there; "" where there is none.
    static std::string TryGetSectorName(Vector3 position);

    /// Raised with each sector that has become visible.
    Event<Sector&>& SectorGenerated() { return sectorGenerated; }

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnDisposing() override;

private:
    inline static constinit Handle<MapGenerator> instance;

    Handle<Location> fixedLocation;  ///< in place of the one that the player has chosen

    Event<Sector&> sectorGenerated;
    std::unique_ptr<IMapGeneratingProcessor> processor;
};

}  // namespace Vrumble
