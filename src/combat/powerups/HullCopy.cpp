/*
 * Finds the mesh that stands for a car's hull and builds a see-through double of it. FindHull may
 * return null while Create takes a reference, so a caller has to check in between.
 */
#include "combat/powerups/HullCopy.h"

#include "core/names/Literals.h"
#include "core/settings/ResourceLoader.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Shape.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"

namespace Vrumble::HullCopy {

Shape* FindHull(const VehicleController& car) {
    if (!car.View()) return nullptr;
    for (Renderer* renderer : car.View()->Renderers())
        if (auto* shape = dynamic_cast<Shape*>(renderer); shape && shape->GetMesh()) return shape;
    return nullptr;
}

SceneObject& Create(const Shape& hull, std::string name) {
    // The hull's transform becomes the parent, so the copy moves with the car and needs no update
    // of its own.
    SceneObject& copy = *SceneObject::Create(std::move(name), &hull.GetTransform());
    Shape& shape = *copy.Add<Shape>();
    shape.SetMesh(hull.GetMesh());
    shape.SetPart(hull.Part());
    shape.SetCastsShadow(false);
    shape.SetSharedMaterial(ResourceLoader::Load<Material>(std::string("Prefabs/Powerups/") + Literals::NAME::SHIELD));
    return copy;
}

}  // namespace Vrumble::HullCopy
