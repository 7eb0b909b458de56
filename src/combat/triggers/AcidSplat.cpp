/*
 * Turns contact with a car into damage under the acid name, with a span as the amount and some
 * armour ignored.
 */
#include "combat/triggers/AcidSplat.h"

#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(AcidSplat, BASES(CarTriggerAffector) FIELDS(damageAmount, armorIgnore))

void AcidSplat::Affect(VehicleController& car) {
    car.TakeDamage(DamageSource::FromName(ACID).Damage(damageAmount, armorIgnore));
}

}  // namespace Vrumble
