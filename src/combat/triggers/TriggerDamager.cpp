#include "combat/triggers/TriggerDamager.h"

#include "core/names/Literals.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/Damageable.h"

namespace Vrumble {

DEFINE_TYPE(TriggerDamager, BASES(TriggerAffector<>) FIELDS(allowDamageTo, damage, armorIgnore))

void TriggerDamager::Affect(Collider& collider) {
    VehicleController* car = CarExtensions::GetCar(collider);
    if (!car) return;
    const char* wanted = allowDamageTo == CarType::Player ? Literals::TAG::Player : Literals::TAG::AI;
    if (allowDamageTo == CarType::Everyone || car->Owner().Tag() == wanted)
        Damageable::TakeDamage(*car, damage, *this, armorIgnore);
}

}  // namespace Vrumble
