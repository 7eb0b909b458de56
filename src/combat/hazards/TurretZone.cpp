/*
 * Gives the turret each running car that enters as its target, and calls it off when that car
 * leaves or turns off. `targetEvents` listens to the latest target alone.
 */
#include "combat/hazards/TurretZone.h"

#include "combat/DesignerMistake.h"
#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(TurretZone, BASES(Component) FIELDS(turret))

void TurretZone::OnStart() {
    if (!turret) ReportDesignerMistake(*this, "the zone has no turret");
}

void TurretZone::OnTriggerEnter(Collider& other) {
    if (!visitors.Enter(other) || !turret) return;
    VehicleController* car = CarExtensions::GetCar(other);
    if (!car || !car->GetEngine().IsRunning()) return;  // parked cars do no harm
    // Otherwise the former target's turning off would end the fire on the new one.
    targetEvents.Clear();
    targetEvents.Add(car->TurnedOff().Subscribe([this] { CeaseFire(); }));
    turret->InitTarget(&car->GetTransform());
}

void TurretZone::OnTriggerExit(Handle<Collider> other) {
    const Body* left = visitors.Exit(other);
    // Another visitor may leave without ending the fire; a target that no longer exists ends it at
    // any exit.
    if (turret && (!turret->Target() || (left && turret->Target() == &left->GetTransform()))) CeaseFire();
}

void TurretZone::CeaseFire() {
    targetEvents.Clear();
    if (turret) turret->Deactivate();
}

}  // namespace Vrumble
