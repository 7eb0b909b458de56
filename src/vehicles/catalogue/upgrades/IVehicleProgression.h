#pragma once

#include "vehicles/stats/RawStats.h"

namespace Vrumble {

/// What a car's upgrade levels are worth. Levels start at 1; one beyond the last counts as the last.
class IVehicleProgression {
public:
    virtual ~IVehicleProgression() = default;
    virtual int MaxLevel() const = 0;
    virtual RawStats GetStatsAtLevel(int level) const = 0;
    virtual StatPoints GetPointsAtLevel(int level) const = 0;
};

inline RawStats GetStatsAtMaxLevel(const IVehicleProgression& progression) {
    return progression.GetStatsAtLevel(progression.MaxLevel());
}

}  // namespace Vrumble
