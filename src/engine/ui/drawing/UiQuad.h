#pragma once

#include <array>
#include <cstdint>

namespace Engine {

/// One parallelogram of the UI, as the GPU reads it.
struct UiQuad {
    enum class Kind : std::uint8_t {
        Box,
        Picture,
        Drawing,  ///< a picture whose colours are multiplied by its alpha already, as cameras leave them
        Glyph,
    };

    std::array<float, 2> corner{};  ///< the lower left one, in the canvas's plane
    std::array<float, 2> right{};   ///< from there along the lower edge
    std::array<float, 2> up{};      ///< and along the left one
    std::array<float, 2> size{};    ///< of the whole quad in its object's units
    std::array<float, 4> part{};    ///< of the texture: left, lower, right and upper edge, 0 to 1
    std::array<float, 4> radii{};   ///< of the corners: upper right, lower right, upper left, lower left
    float line = 0;                 ///< thickness of an outline; 0 is a filled box
    float soft = 0;                 ///< the edge fades over this distance
    float rim = 0;                  ///< how far the quad reaches beyond the box on every side
    float sector = 1;               ///< seen clockwise from the top
    std::uint32_t top = 0;          ///< colours, red in the lowest byte
    std::uint32_t bottom = 0;
    float kind = 0;
};

}  // namespace Engine
