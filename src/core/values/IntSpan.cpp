/*
 * Picks a random whole number from the span.
 */
#include "core/values/IntSpan.h"

#include "engine/math/Random.h"

namespace Vrumble {

DEFINE_TYPE(IntSpan, FIELDS(since, duration))

std::int32_t IntSpan::RollRandom() const {
    // Below leaves out its bound, so the + 1 lets Max() come up too.
    return since + Random::Shared().Below(duration + 1);
}

}  // namespace Vrumble
