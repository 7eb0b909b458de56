/*
 * Finds the car behind an entering collider and crashes it, with this component as the source of
 * the damage. Each collider that enters is handled by itself.
 */
#include "combat/triggers/CopCrasher.h"

#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageSource.h"

namespace Vrumble {

DEFINE_TYPE(CopCrasher, BASES(Component))

void CopCrasher::OnTriggerEnter(Collider& other) {
    if (CarExtensions::IsCarNotPlayer(other)) CarExtensions::GetCar(other)->Crash(DamageSource::Create(*this));
}

}  // namespace Vrumble
