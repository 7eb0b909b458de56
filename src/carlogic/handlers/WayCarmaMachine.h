#pragma once

#include <string>

#include "world/map/Quadrant.h"

namespace Vrumble {

/// Counts for how long the player has been driving in one direction of the compass.
class WayCarmaMachine {
public:
    explicit WayCarmaMachine(Quadrant start = {}) : prevQuadrantDirection(start) {}
    /// Degrees.
    explicit WayCarmaMachine(float yaw) { prevQuadrantDirection = Quadrant::FromEulerAngle(yaw, AllowedDeviance); }

    /// Called after each stretch of the way.
    void OnPlayerMoved(Quadrant quadrant);
    void OnPlayerMoved(float yaw) { OnPlayerMoved(Quadrant::FromEulerAngle(yaw, AllowedDeviance)); }
    bool IsPunishRequired() const { return sameQuadrantCarma >= CarmaPunishValue; }
    std::string ToString() const;

    float AllowedDeviance = 10;  ///< degrees that still count as a direction
    int CarmaPunishValue = 20;
    int MaxCarma = 32;
    int CarmaDecreaseRate = 3;  ///< for each stretch in another direction
    // The counts are for analytics.
    int Carma20ReachCount = 0;
    int Carma32ReachCount = 0;

private:
    Quadrant prevQuadrantDirection;
    int sameQuadrantCarma = 0;
};

}  // namespace Vrumble
