/*
 * Makes the processor for a location that is a single built area, handing it the area's template,
 * start and enemy policy.
 */
#include "world/locations/PreCreatedLocation.h"

#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"
#include "world/locations/prebuilt/DummyMapGeneratingProcessor.h"
#include "world/locations/prebuilt/PrecreatedSectorCluster.h"

namespace Vrumble {

DEFINE_TYPE(PreCreatedLocation, BASES(Location) FIELDS(sectorCluster, generateSettings) NEEDED(sectorCluster))

std::unique_ptr<IMapGeneratingProcessor> PreCreatedLocation::GetProcessor() const {
    // The cluster must be set, as it is used without a test. The spawn point is drawn anew for
    // each processor, so rides can start at different points.
    return std::make_unique<DummyMapGeneratingProcessor>(sectorCluster->Owner(), sectorCluster->GetRandomSpawnPoint(),
                                                         sectorCluster->GetEnemySpawnPolicy(), generateSettings);
}

}  // namespace Vrumble
