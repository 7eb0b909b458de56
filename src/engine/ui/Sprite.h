#pragma once

#include "engine/assets/Asset.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Rect.h"
#include "engine/ui/layout/Padding.h"

namespace Engine {

/// A part of a texture that images show. Any PNG file can also be loaded as one that covers it whole.
class Sprite final : public Asset {
    DECLARE_TYPE(Sprite)
public:
    /// Pixels of a unit, before an image scales it.
    static constexpr float StandardPixelsPerUnit = 100;

    static Sprite* Create(Texture& texture, Rect part = {}, float pixelsPerUnit = StandardPixelsPerUnit);

    Texture* GetTexture() const { return texture; }
    /// The part of the texture that shows, in pixels from its lower left corner.
    Rect Part() const;
    /// Pixels at the edges that keep their size while the middle stretches.
    const Padding& Border() const { return border; }
    float PixelsPerUnit() const { return pixelsPerUnit; }

private:
    Handle<Texture> texture;
    Rect part;  ///< without a size, the whole texture
    Padding border;
    float pixelsPerUnit = StandardPixelsPerUnit;
};

}  // namespace Engine
