/*
 * Copies the weight, drag and centre of mass of a car's body into a record and back.
 */
#include "carlogic/configs/RigidbodyConfig.h"

#include "carlogic/cars/CarBehaviour.h"
#include "engine/physics/Body.h"

namespace Vrumble {

DEFINE_TYPE(RigidbodyConfig, FIELDS(mass, drag, angularDrag, centerOfMassOffset))

RigidbodyConfig RigidbodyConfig::Capture(const CarBehaviour& car) {
    const Body& body = *car.GetBody();
    return {body.Mass(), body.Drag(), body.AngularDrag(), body.CenterOfMass() - car.DefaultCenterOfMass()};
}

void RigidbodyConfig::Apply(CarBehaviour& car) const {
    Body& body = *car.GetBody();
    body.SetMass(mass);
    body.SetDrag(drag);
    body.SetAngularDrag(angularDrag);
    // It counts from the default and not from the present centre, so applying it twice moves
    // nothing further.
    body.SetCenterOfMass(car.DefaultCenterOfMass() + centerOfMassOffset);
}

}  // namespace Vrumble
