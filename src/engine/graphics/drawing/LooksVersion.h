#pragma once

#include <cstdint>

namespace Engine {

/// Grows whenever something changes that any number of renderers may show: a material's value, or the end of a mesh or
/// texture. What was prepared for drawing is out of date then.
inline std::uint32_t looksVersion = 0;

}  // namespace Engine
