/*
 * Works out which part of a sound's loudness is left at a distance.
 */
#include "engine/audio/Spatial.h"

#include <algorithm>

namespace Engine {

DEFINE_TYPE(Spatial, FIELDS(blend, rollOff, minDistance, maxDistance))

float Spatial::Loudness(float distance) const {
    const float near = std::max(minDistance, 0.01f), far = std::max(maxDistance, near);
    distance = std::clamp(distance, near, far);
    const bool isLinear = rollOff == RollOff::Linear && far > near;
    const float there = isLinear ? (far - distance) / (far - near) : near / distance;
    // Logarithmic, with minDistance 1 and blend 0.5: at distance 4, `there` is 0.25 and the result
    // 0.625.
    return 1 + (there - 1) * std::clamp(blend, 0.0f, 1.0f);
}

}  // namespace Engine
