#include "core/values/FloatSpan.h"

#include "engine/math/Random.h"

namespace Vrumble {

float FloatSpan::RollRandom() const {
    return duration == 0 ? Min() : Random::Shared().Real(Min(), Max());
}

}  // namespace Vrumble
