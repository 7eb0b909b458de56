#pragma once

#include "core/Vrumble.h"
#include "engine/math/Color.h"

namespace Vrumble::GraphicExtensions {

/// Burns or lights up the base by the blend colour, each channel on its own. Opaque.
constexpr Color VividLight(Color base, Color blend) {
    const auto channel = [](float a, float b) { return b > 0.5f ? 1 - (1 - a) / (2 * (b - 0.5f)) : a / (1 - 2 * b); };
    return {channel(base.r, blend.r), channel(base.g, blend.g), channel(base.b, blend.b)};
}

}  // namespace Vrumble::GraphicExtensions
