#include "core/values/IntSpan.h"

#include "engine/math/Random.h"

namespace Vrumble {

std::int32_t IntSpan::RollRandom() const {
    return since + Random::Shared().Below(duration + 1);
}

}  // namespace Vrumble
