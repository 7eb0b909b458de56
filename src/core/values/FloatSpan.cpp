/*
 * Picks a random number from the span; a span without length gives its start.
 */
#include "core/values/FloatSpan.h"

#include "engine/math/Random.h"

namespace Vrumble {

DEFINE_TYPE(FloatSpan, FIELDS(since, duration))

float FloatSpan::RollRandom() const {
    return duration == 0 ? Min() : Random::Shared().Real(Min(), Max());
}

}  // namespace Vrumble
