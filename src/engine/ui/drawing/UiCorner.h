#pragma once

#include <array>
#include <cstdint>

namespace Engine {

/// How a part of the UI is drawn. Each look has a program of its own, since most pixels need little work.
enum class UiLook : std::uint8_t {
    Plain,          ///< the inside of a box
    Edge,           ///< its edges and corners, which cover some pixels in part
    Picture,        ///< a texture
    EdgeSector,     ///< an edge that is seen only clockwise from the top
    PictureSector,  ///< a texture that is seen only clockwise from the top
};

/// One of the four corners of a quad, as the GPU reads it. What all four share is in each of them.
struct UiCorner {
    std::array<float, 2> place{};       ///< in the canvas's plane
    std::array<float, 2> fromMiddle{};  ///< of the whole box that the quad is a part of, in the object's units
    std::array<float, 2> textureAt{};   ///< 0 to 1, from the lower left corner
    std::array<float, 2> halfBox{};
    std::array<float, 4> radii{};  ///< of the box's corners: upper right, lower right, upper left, lower left
    float line = 0;                ///< thickness of an outline; 0 is a filled box
    float soft = 0;                ///< the edge fades over this distance
    float sector = 1;              ///< what is seen of the whole circle
    float isMultiplied = 0;        ///< 1: the texture's colours are multiplied by its alpha already
    std::uint32_t top = 0;         ///< colours of the whole box, red in the lowest byte
    std::uint32_t bottom = 0;
};

}  // namespace Engine
