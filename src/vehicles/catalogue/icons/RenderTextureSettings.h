#pragma once

#include "core/Vrumble.h"
#include "engine/graphics/TextureFormat.h"
#include "engine/types/Reflect.h"

namespace Engine {
class RenderTexture;
}  // namespace Engine

namespace Vrumble {

/// Size and format of a texture that a camera draws into.
struct RenderTextureSettings {
    REFLECT_RECORD(RenderTextureSettings, FIELDS(width, height, renderTextureFormat))

    int width = 512;   ///< pixels
    int height = 512;  ///< pixels
    TextureFormat renderTextureFormat = TextureFormat::Rgba32;

    /// The caller destroys it.
    RenderTexture& CreateRenderTexture() const { return CreateRenderTexture(renderTextureFormat); }
    RenderTexture& CreateRenderTexture(TextureFormat format) const;
};

}  // namespace Vrumble
