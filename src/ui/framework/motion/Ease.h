#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// How fast something moves on its way.
enum class Ease {
    Linear,  ///< evenly
    In,      ///< slowly at first
    Out,     ///< slowly at the end
    InOut,   ///< slowly at both ends
};
ENUM_NAMES(Ease, Linear, In, Out, InOut)

/// The part of the way after that part of the time, 0 to 1.
constexpr float PartOfWay(Ease ease, float time) {
    const float rest = 1 - time;
    switch (ease) {
        case Ease::Linear:
            break;
        case Ease::In:
            return time * time * time;
        case Ease::Out:
            return 1 - rest * rest * rest;
        case Ease::InOut:
            return time < 0.5f ? 4 * time * time * time : 1 - 4 * rest * rest * rest;
    }
    return time;
}

}  // namespace Vrumble
