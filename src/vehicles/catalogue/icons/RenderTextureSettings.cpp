/*
 * Makes a new texture at the set width and height, in the format asked for, with several samples
 * for each pixel to smooth edges.
 */
#include "vehicles/catalogue/icons/RenderTextureSettings.h"

#include "engine/assets/Assets.h"
#include "engine/graphics/RenderTexture.h"

namespace Vrumble {

RenderTexture& RenderTextureSettings::CreateRenderTexture(TextureFormat format) const {
    constexpr int Samples = 4;  // for each pixel
    auto& texture = *Assets::Create<RenderTexture>("Photo");
    texture.SetSamples(Samples);
    texture.SetUp(width, height, format);
    return texture;
}

}  // namespace Vrumble
