#pragma once

#include <cstdint>

#include "engine/types/Reflect.h"

namespace Engine {

/// How a push acts on a body.
enum class ForceMode : std::uint8_t {
    Force,           ///< newtons all through the next step
    Impulse,         ///< N·s at once
    VelocityChange,  ///< m/s at once, whatever the mass
    Acceleration,    ///< m/s² all through the next step, whatever the mass
};
ENUM_NAMES(ForceMode, Force, Impulse, VelocityChange, Acceleration)

}  // namespace Engine
