#include "vehicles/catalogue/skins/SkinData.h"

#include "core/graphics/TextureHelpers.h"

namespace Vrumble {

SkinDisplayInfo SkinDisplayInfo::FromTexture(const Texture* texture) {
    const std::vector<TextureHelpers::ComparableColor> colors = TextureHelpers::GetTopColors(texture);
    SkinDisplayInfo result;
    if (!colors.empty()) result.first = colors[0].color;
    if (colors.size() > 1) result.second = colors[1].color;
    return result;
}

}  // namespace Vrumble
