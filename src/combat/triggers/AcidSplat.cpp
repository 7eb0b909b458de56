#include "combat/triggers/AcidSplat.h"

#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(AcidSplat, BASES(CarTriggerAffector) FIELDS(damageAmount, armorIgnore))

void AcidSplat::Affect(VehicleController& car) {
    car.TakeDamage(
        {.amount = damageAmount.RollRandom(), .armorIgnore = armorIgnore, .source = DamageSource::FromName(ACID)});
}

}  // namespace Vrumble
