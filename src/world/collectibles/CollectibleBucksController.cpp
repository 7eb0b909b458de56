/*
 * Sums up what pickups were worth; the total is static and outlives a scene, so each creation sets
 * it back to zero.
 */
#include "world/collectibles/CollectibleBucksController.h"

#include "world/collectibles/CollectibleBucks.h"

namespace Vrumble {

DEFINE_TYPE(CollectibleBucksController, BASES(DisposableBehaviour) CREATION_ORDER(-2))

void CollectibleBucksController::OnCreate() {
    totalCollected = 0;
    AddToThis(CollectibleBucks::Collected().Subscribe(
        [](const WealthType&, std::int32_t value) { totalCollected += value; }));
}

}  // namespace Vrumble
