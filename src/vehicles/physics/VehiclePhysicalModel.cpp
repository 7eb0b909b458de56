/*
 * Gathers a vehicle's body and solid colliders, then switches their layers and physics together.
 * Creation validates before it sets the centre of mass, because validation is what finds the body.
 */
#include "vehicles/physics/VehiclePhysicalModel.h"

#include "core/names/Literals.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/physics/PhysicalChassis.h"

namespace Vrumble {

DEFINE_TYPE(VehiclePhysicalModel, BASES(Component) FIELDS(centerOfMassOffset, bounds))

void VehiclePhysicalModel::OnCreate() {
    ValidateModel();
    if (body) body->SetCenterOfMass(centerOfMassOffset);
}

void VehiclePhysicalModel::ForEachCollider(const std::function<void(Collider&)>& action) const {
    // A collider may be destroyed after validation; its empty handle stays in the list and is
    // skipped.
    for (Collider* collider : colliders)
        if (collider) action(*collider);
}

void VehiclePhysicalModel::ValidateModel() {
    body = Get<Body>();
    // Without this, a second validation would list the colliders twice.
    colliders.clear();
    // Triggers stay out of the list, so `SetPhysics` doesn't switch them.
    for (Collider* collider : Owner().GetAllInChildren<Collider>(true))
        if (!collider->IsTrigger()) colliders.push_back(collider);
    // The body's own object, too: it is what others have hit, and layer 0 would hurt them three times as much.
    SetLayer(Literals::LAYER::CAR);
}

float VehiclePhysicalModel::GetSpeed() const {
    return body ? body->Velocity().Length() : 0;
}

void VehiclePhysicalModel::SetLayer(int layer) {
    if (body) body->Owner().SetLayer(layer);
    ForEachCollider([layer](Collider& collider) { collider.Owner().SetLayer(layer); });
}

bool VehiclePhysicalModel::HasPhysics() const {
    return body && !body->IsKinematic();
}

void VehiclePhysicalModel::SetPhysics(bool value) {
    if (!body) return;
    // A kinematic body ignores forces and gravity, so the value is turned round.
    body->SetKinematic(!value);
    ForEachCollider([value](Collider& collider) { collider.SetEnabled(value); });
    // Wheels aren't among the colliders and have to be switched through the chassis.
    if (PhysicalChassis* chassis = Chassis()) chassis->SetEnabled(value);
}

void VehiclePhysicalModel::OnCrash() {
    SetLayer(Literals::LAYER::DESTROYED);
    if (body) body->SetFriction(1);  // what glanced off walls now scrapes over the road
}

}  // namespace Vrumble
