/*
 * Multiplies the shadow size stored at creation by the object's current x scale every frame, so
 * repeated scaling never adds up.
 */
#include "legacy/cars/CarShadow.h"

#include "engine/graphics/ContactShadow.h"
#include "engine/scene/Transform.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(CarShadow, BASES(Component) FIELDS(projector))

void CarShadow::OnCreate() {
    initSize = projector->size;
}

void CarShadow::OnFrame() {
    projector->size = initSize * GetTransform().LocalScale().x;
}

}  // namespace Vrumble::Legacy
