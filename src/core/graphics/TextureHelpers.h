#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Color.h"

namespace Engine {
class Texture;
}

namespace Vrumble::TextureHelpers {

struct ComparableColor {
    Color color;
    int occurance = 0;  ///< pixels that have it
};

/// The exact colours of a texture, the most frequent first, without black and white. None for a missing texture, which
/// goes to the console.
std::vector<ComparableColor> GetTopColors(const Texture* texture);

}  // namespace Vrumble::TextureHelpers
