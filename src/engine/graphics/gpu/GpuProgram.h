#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/graphics/gpu/Gpu.h"
#include "engine/math/Color.h"
#include "engine/math/Vector2.h"

namespace Engine {

/// What the GPU does with corners and pixels. Sources are GLSL ES 3.00 without the first line; both begin with
/// `precision highp float`. Attributes tell their places themselves, `layout(location = 0) in vec3 position`.
class GpuProgram {
public:
    /// Raises NotSupportedError, with what the driver says, for sources that it refuses.
    GpuProgram(std::string_view name, std::string_view cornerSource, std::string_view pixelSource);

    /// Everything below is for the program in use.
    void Use() const;
    void Set(std::string_view uniform, float value);
    void Set(std::string_view uniform, float x, float y, float z, float w);
    void Set(std::string_view uniform, Vector2 value);
    void Set(std::string_view uniform, Vector3 value);
    void Set(std::string_view uniform, Color value);
    /// Sets a matrix, given column by column.
    void Set(std::string_view uniform, const std::array<float, 16>& matrix);
    /// Sets a count, or the texture unit that a sampler reads.
    void SetWhole(std::string_view uniform, int value);

private:
    int PlaceOf(std::string_view uniform);

    GpuName program;
    std::vector<std::pair<std::string, int>> uniforms;  ///< those asked for so far
};

}  // namespace Engine
