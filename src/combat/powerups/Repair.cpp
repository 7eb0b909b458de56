/*
 * Calls for one repair of the car's hull at the start and keeps nothing to undo at the end.
 */
#include "combat/powerups/Repair.h"

#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(Repair, BASES(Powerup))
static const PowerupRegistration<Repair> repairRegistration;

void Repair::OnStart() {
    Car()->Hull().Repair();
}

}  // namespace Vrumble
