/*
 * Draws an index by weight: the larger a weight, the wider the span of draws that lands on it.
 */
#include "core/values/WeightedExtensions.h"

#include "engine/base/Format.h"
#include "engine/math/Random.h"
#include "engine/platform/Console.h"

namespace Vrumble {

int GetRandomIndex(const std::vector<float>& weights, float maxWeight) {
    const float drawn = Random::Shared().Real(0, maxWeight);
    Console::Log(Format("random weight: {0}", drawn));
    // With weights 1, 2 and 3 a draw of 2.5 passes 1, is reached by 1 + 2 and gives index 1.
    float sum = 0;
    for (std::size_t i = 0; i < weights.size(); ++i)
        if (drawn <= (sum += weights[i])) return int(i);
    return int(weights.size()) - 1;
}

}  // namespace Vrumble
