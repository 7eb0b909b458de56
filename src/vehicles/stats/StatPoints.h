#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "vehicles/stats/CarStat.h"

namespace Vrumble {

/// A car's strengths as players see them.
struct StatPoints {
    DECLARE_RECORD(StatPoints)

    std::int32_t power = 0;
    std::int32_t armor = 0;
    std::int32_t mobility = 0;

    StatPoints() = default;
    StatPoints(std::int32_t power, std::int32_t armor, std::int32_t mobility)
        : power(power), armor(armor), mobility(mobility) {}
    /// Gives one point to each stat in the set.
    StatPoints(CarStat stats) : StatPoints(FromSingleStat(stats, true)) {}
    /// What the upgrades from one level to another add. Entry 0 is the step from level 1 to level 2; the last entry
    /// never counts.
    StatPoints(const std::vector<CarStat>& progression, int dueLevel, int sinceLevel);
    explicit StatPoints(const std::vector<CarStat>& progression)
        : StatPoints(progression, int(progression.size()), 1) {}

    /// Adds or takes one point for each stat in the set.
    static StatPoints FromSingleStat(CarStat stat, bool positiveDelta);

    OrderedMap<std::string, std::int32_t> ToDictionary() const;
    /// "points: [power, 1], [armor, 0], [mobility, 2]"
    std::string ToString() const;

    bool operator==(const StatPoints&) const = default;
    friend StatPoints operator+(StatPoints a, StatPoints b) {
        return {a.power + b.power, a.armor + b.armor, a.mobility + b.mobility};
    }
};

}  // namespace Vrumble
