/*
 * Turns a car's place relative to its target into a speed factor and a steering tolerance.
 */
#include "carlogic/ai/MoveStats.h"

#include <cmath>

#include "core/physics/PhysicsExtensions.h"
#include "engine/math/Numbers.h"
#include "engine/scene/Transform.h"
#include "world/map/Map.h"

namespace Vrumble {

float MoveStats::GetSpeedchangeCoeff(const Transform& target, const Transform& car) const {
    const bool isInFront = std::abs(PhysicsExtensions::AngleTo(target, car.Position())) < slowingAngleAgainsPlayer;
    // With the default of 2 a car in front drives at half its speed.
    return isInFront ? 1 / speedDecreaseCoeff : 1;
}

float MoveStats::GetPrecision(float distance) const {
    // With the defaults, 2 sectors are half of the 4, which gives 7 + (3 - 7) * 0.5 = 5 degrees.
    return Lerp(precisionNear, precisionFar, distance / (farMultiplier * float(Map::SectorSize())));
}

}  // namespace Vrumble
