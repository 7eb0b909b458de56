#pragma once

#include "engine/math/Random.h"

namespace Engine {

/// Two limits, between which each particle gets a value of its own. Written as [0.5, 1].
struct Span {
    DECLARE_RECORD(Span)

    float from = 0;
    float to = 0;

    float Pick(Random& random) const { return random.Real(from, to); }
};

}  // namespace Engine
