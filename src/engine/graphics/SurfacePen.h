#pragma once

#include <array>
#include <cstdint>
#include <span>

#include "engine/graphics/Image.h"
#include "engine/math/Vector2.h"

namespace Engine {

class Texture;

/// A corner of a flat, unlit triangle.
struct SurfaceVertex {
    Vector3 position;
    Vector2 textureAt;  ///< 0 to 1, from the lower left corner
    Pixel color{255, 255, 255};
};

enum class Blend : std::uint8_t {
    Opaque,
    Mix,  ///< by alpha
    Add,
    Multiply,
};
ENUM_NAMES(Blend, Opaque, Mix, Add, Multiply)

/// Draws triangles that their owner makes anew for each picture: trails, lines, rain, the UI. Only for use inside the
/// stages of a picture, see `Painter::At`.
class SurfacePen {
public:
    /// Three corners for each triangle, either way round. Without a texture the colours stand alone; a texture of the
    /// format R8 is a mask for them, as letters are. `isHidden`: solids in front of it hide it.
    static void Draw(std::span<const SurfaceVertex> corners, const std::array<float, 16>& projection,
                     const Texture* texture, Blend blend, bool isHidden);

    /// Limits all drawing to a rectangle in pixels, from the lower left corner of the picture.
    static void ClipTo(int x, int y, int width, int height);
    static void ClipNothing();

    /// The projection for coordinates in pixels from the lower left corner.
    static std::array<float, 16> PixelProjection(int width, int height);
};

}  // namespace Engine
