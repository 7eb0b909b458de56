#pragma once

#include "engine/types/Reflect.h"

namespace Engine {

/// How a texture keeps its pixels. Saved settings hold the numbers.
enum class TextureFormat {
    Rgba32 = 0,  ///< 8 bits a channel
    Rgb24 = 1,
    Rgb565 = 2,
    Rgba4444 = 3,
    Rgba5551 = 4,
    Rgba1010102 = 5,
    R8 = 6,
};
ENUM_NAMES(TextureFormat, Rgba32, Rgb24, Rgb565, Rgba4444, Rgba5551, Rgba1010102, R8)

}  // namespace Engine
