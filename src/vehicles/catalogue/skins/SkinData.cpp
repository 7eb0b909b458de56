/*
 * Finds the two colours that stand for a skin by going from its template to the hull's first
 * shape, that shape's shared material and the material's main texture. A missing link is passed on
 * as null, so the steps share one ending: the texture's list of top colours.
 */
#include "vehicles/catalogue/skins/SkinData.h"

#include "core/graphics/TextureHelpers.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Shape.h"
#include "vehicles/view/VehicleView.h"

namespace Vrumble {

DEFINE_TYPE(SkinDisplayInfo, FIELDS(first, second, alternativeIcon))
DEFINE_TYPE(SkinData, FIELDS(view, displayInfo))

SkinDisplayInfo SkinDisplayInfo::FromTexture(const Texture* texture) {
    const std::vector<TextureHelpers::ComparableColor> colors = TextureHelpers::GetTopColors(texture);
    SkinDisplayInfo result;
    // With only one colour in the list, `second` keeps its clear default.
    if (!colors.empty()) result.first = colors[0].color;
    if (colors.size() > 1) result.second = colors[1].color;
    return result;
}

SkinDisplayInfo SkinDisplayInfo::FromMaterial(const Material* material) {
    return FromTexture(material ? material->MainTexture() : nullptr);
}

SkinData SkinData::FromView(SceneObject& view) {
    const auto* skin = view.Get<VehicleView>();
    const std::vector<Shape*> hull = skin ? skin->GetHullRenderers() : std::vector<Shape*>();
    return {&view, SkinDisplayInfo::FromMaterial(hull.empty() ? nullptr : hull.front()->SharedMaterial())};
}

}  // namespace Vrumble
