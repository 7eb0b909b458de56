#pragma once

#include <array>
#include <cstdint>

#include "engine/graphics/Mesh.h"
#include "engine/math/Color.h"
#include "engine/scene/Transform.h"

namespace Engine {

/// One copy of a mesh, as the GPU reads it.
struct Instance {
    std::array<std::array<float, 4>, 3> place{};  ///< rows of the matrix
    std::uint32_t color = ~0u;                    ///< as `Mesh::PackColor`; multiplies the mesh's colours
    std::uint8_t glow = 0;                        ///< 255 shines by itself
    std::uint8_t tint = 0;                        ///< 255 puts `color` in place of the mesh's colours
    std::uint8_t fade = 0;                        ///< 255 is gone
    std::uint8_t unused = 0;

    Instance() = default;
    explicit Instance(const Matrix& matrix) { SetPlace(matrix); }
    Instance(const Matrix& matrix, Color color, float glow = 0, float tint = 0)
        : Instance(matrix, Mesh::PackColor(color), glow, tint) {}
    /// Takes a packed colour, for many copies of few colours.
    Instance(const Matrix& matrix, std::uint32_t packedColor, float glow = 0, float tint = 0)
        : color(packedColor), glow(Byte(glow)), tint(Byte(tint)) {
        SetPlace(matrix);
    }

    void SetPlace(const Matrix& m) {
        place = {{{m.axisX.x, m.axisY.x, m.axisZ.x, m.origin.x},
                  {m.axisX.y, m.axisY.y, m.axisZ.y, m.origin.y},
                  {m.axisX.z, m.axisY.z, m.axisZ.z, m.origin.z}}};
    }
    static std::uint8_t Byte(float value) {
        return static_cast<std::uint8_t>((value < 0 ? 0 : value > 1 ? 1 : value) * 255 + 0.5f);
    }
};

}  // namespace Engine
