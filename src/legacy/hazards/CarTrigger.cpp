/*
 * Reacts to a collider that yields a Car_old: the optional paint goes on first, then the event
 * fires for the player's car alone.
 */
#include "legacy/hazards/CarTrigger.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "legacy/cars/Car_old.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(CarTrigger, BASES(Component) FIELDS(onPlayer, paint))

void CarTrigger::OnTriggerEnter(Collider& other) {
    auto* car = other.Get<Car_old>();
    if (!car) return;
    if (paint) car->Paint(*paint);
    if (car->IsPlayer()) onPlayer.Invoke();
}

}  // namespace Vrumble::Legacy
