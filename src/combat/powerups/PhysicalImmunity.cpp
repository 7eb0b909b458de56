/*
 * Gives a car more armour and marks its body as immune in PhysicsEffects, then undoes both. The
 * handle to the body also records whether there is anything to undo.
 */
#include "combat/powerups/PhysicalImmunity.h"

#include <utility>

#include "combat/explosions/PhysicsEffects.h"
#include "engine/physics/Body.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(PhysicalImmunity, BASES(Powerup))
static const PowerupRegistration<PhysicalImmunity> physicalImmunityRegistration(PowerupAccess::ByClassOnly);

void PhysicalImmunity::OnStart() {
    immune = Car()->GetBody();
    // Dispose runs OnEnd at once, which finds the handle empty and takes no armour away.
    if (!immune) return Dispose();
    Car()->Hull().IncreaseArmor(ArmorIncrease);
    PhysicsEffects::MarkAsImmune(*immune);
}

void PhysicalImmunity::OnEnd() {
    const Body* body = std::exchange(immune, nullptr);
    if (!body) return;
    if (Car()) Car()->Hull().IncreaseArmor(-ArmorIncrease);
    PhysicsEffects::RemoveFromImmunes(*body);
}

}  // namespace Vrumble
