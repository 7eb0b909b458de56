/*
 * Narrows a contact step by step, from handle to collider to body to car, and drops it where a
 * step doesn't fit. What is left reaches the subclass's overload for cars.
 */
#include "combat/triggers/CarTriggerAffector.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "vehicles/CarExtensions.h"

namespace Vrumble {

DEFINE_TYPE(CarTriggerAffector, BASES(Component) FIELDS(affectPlayer) CALLS(AffectCollider))

void CarTriggerAffector::AffectCollider(Handle<Collider> collider) {
    if (collider) Affect(*collider);
}

void CarTriggerAffector::Affect(Collider& collider) {
    if (CarExtensions::IsCar(collider)) Affect(*collider.GetBody());
}

void CarTriggerAffector::Affect(Body& body) {
    // The filter is asked here, so a direct call with a car skips it.
    if (VehicleController* car = CarExtensions::GetCar(&body); car && CanAffect(body)) Affect(*car);
}

bool CarTriggerAffector::CanAffect(const Body& body) const {
    return affectPlayer || !CarExtensions::IsPlayer(&body);
}

}  // namespace Vrumble
