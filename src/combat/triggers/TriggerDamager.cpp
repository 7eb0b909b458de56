/*
 * Damages cars of the allowed type at the contacts that the base class lets through, with this
 * component as the source. If Stay is chosen, damage comes with every such notice.
 */
#include "combat/triggers/TriggerDamager.h"

#include "engine/scene/SceneObject.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/Damageable.h"

namespace Vrumble {

DEFINE_TYPE(TriggerDamager, BASES(TriggerAffector<>) FIELDS(allowDamageTo, damage, armorIgnore))

void TriggerDamager::Affect(Collider& collider) {
    if (IsCarOfType(collider, allowDamageTo))
        Damageable::TakeDamage(*CarExtensions::GetCar(collider), damage, *this, armorIgnore);
}

}  // namespace Vrumble
