/*
 * Snaps an angle to the nearest of four directions, provided it lies close enough.
 */
#include "world/map/Quadrant.h"

#include <cmath>

#include "engine/math/Numbers.h"

namespace Vrumble {

Quadrant Quadrant::FromEulerAngle(float angle, float deviance) {
    const float quarters = Repeat(angle, kFullCircle) / kDegreeInQuadrant;
    const int nearest = RoundToInt(quarters);
    if (std::abs(nearest - quarters) > std::abs(deviance) / kDegreeInQuadrant) return {};
    // With a deviance of 15, 350 degrees is about 3.89 quarters, rounds to 4 and wraps to 0, hence
    // North.
    return {QType(nearest % kMaxQuadrantValue + 1)};
}

std::string Quadrant::ToString() const {
    return TypeOf<QType>().ValueName(int(type));
}

}  // namespace Vrumble
