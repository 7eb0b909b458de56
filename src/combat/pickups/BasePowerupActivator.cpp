/*
 * Activates what the subclass creates, with a source text that names the sector where the
 * component stands.
 */
#include "combat/pickups/BasePowerupActivator.h"

#include "engine/scene/Transform.h"
#include "world/map/MapGenerator.h"

namespace Vrumble {

DEFINE_TYPE(BasePowerupActivator, BASES(Component) CALLS(Activate))

void BasePowerupActivator::Activate() {
    if (const Powerup::Pointer powerup = CreatePowerup())
        powerup->Activate("activator at " + MapGenerator::TryGetSectorName(GetTransform().Position()));
}

}  // namespace Vrumble
