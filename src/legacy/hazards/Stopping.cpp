/*
 * One call stops every enemy car that is at most maxDist away at that moment, for the same time
 * each.
 */
#include "legacy/hazards/Stopping.h"

#include "engine/scene/Transform.h"
#include "legacy/cars/Car_old.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(Stopping, BASES(Component) FIELDS(maxDist, time) CALLS(Activate))

void Stopping::Activate() {
    for (Car_old* enemy : Car_old::Enemies())
        if (Distance(enemy->GetTransform().Position(), GetTransform().Position()) <= maxDist) enemy->Stop(time);
}

}  // namespace Vrumble::Legacy
