/*
 * Finds the shapes and the damage effects below the car once, on creation, and later passes damage
 * and the crash on to them. Shapes added afterwards are not in the list.
 */
#include "carlogic/cars/OlderCarView.h"

#include "engine/graphics/Renderer.h"
#include "engine/graphics/Shape.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/physics/VehiclePhysicalModel.h"
#include "vehicles/view/CarDamageFX.h"

namespace Vrumble {

DEFINE_TYPE(OlderCarView, BASES(Component))

void OlderCarView::OnCreate() {
    for (Shape* shape : Owner().GetAllInChildren<Shape>()) shapes.push_back(shape);
    damageFX = GetInChildren<CarDamageFX>();
}

std::vector<Renderer*> OlderCarView::Renderers() const {
    std::vector<Renderer*> result;
    // A handle without a shape is left out, so the result can be shorter than `shapes` but holds
    // no null.
    for (Shape* shape : shapes)
        if (shape) result.push_back(shape);
    return result;
}

void OlderCarView::OnIntegrityChanged(float takedDamage, float integrity) {
    if (damageFX) damageFX->OnIntegrityChanged(takedDamage, integrity);
}

void OlderCarView::OnCrash(const DamageSource&) {
    for (Shape* shape : shapes)
        if (shape) shape->SetWreck(true);
    // The effects are optional: without them a crash still turns the shapes into wrecks.
    if (damageFX) damageFX->ShowAll();
}

}  // namespace Vrumble
