/*
 * Draws one material when the component is created and puts it on all its renderers, so that they
 * match.
 */
#include "world/materials/RandomMaterialSetter.h"

#include "engine/graphics/Shape.h"
#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::Common {

DEFINE_TYPE(RandomMaterialSetter, BASES(Component) FIELDS(materials, renderers) CALLS(SetMaterial))

void RandomMaterialSetter::OnCreate() {
    // Only an empty list is filled, so renderers that were chosen by hand are not added to.
    if (renderers.empty())
        for (Shape* shape : Owner().GetAllInChildren<Shape>(true)) renderers.emplace_back(shape);
    if (!materials.empty()) SetMaterial(Random::Shared().Below(static_cast<int>(materials.size())));
}

void RandomMaterialSetter::SetMaterial(int index) {
    // An index outside the list raises std::out_of_range before a renderer is changed.
    Material* material = materials.at(static_cast<std::size_t>(index));
    for (Renderer* renderer : renderers)
        if (renderer) renderer->SetSharedMaterial(material);
}

}  // namespace Vrumble::Common
