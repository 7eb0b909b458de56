#pragma once

#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "vehicles/stats/StatPoints.h"

namespace Vrumble {

struct ArcadeCarStats;

/// What upgrades change on a car.
struct RawStats {
    DECLARE_RECORD(RawStats)

    // The hull's values.
    float integrity = 0;
    float armor = 0;
    // The engine's curves at their highest.
    float torque = 0;
    float boost = 0;
    float turn = 0;

    static RawStats FromArcadeStats(const ArcadeCarStats& stats);
    /// Writes these values back into a car's stats.
    void Modify(ArcadeCarStats& stats) const;

    /// What so many points are worth. Integrity has none.
    static RawStats FromPoints(const RawStats& perLvlValues, StatPoints points);
    /// What the upgrades between two levels add. Integrity grows with every level, whatever the upgrades raise.
    static RawStats FromProgression(const RawStats& perLvl, const std::vector<CarStat>& progression, int level,
                                    int sinceLevel);

    RawStats& Add(const RawStats& other) { return *this = *this + other; }
    bool operator==(const RawStats&) const = default;
    friend RawStats operator+(const RawStats& a, const RawStats& b) {
        return {a.integrity + b.integrity, a.armor + b.armor, a.torque + b.torque, a.boost + b.boost, a.turn + b.turn};
    }

    OrderedMap<std::string, float> ToDictionary() const;
    /// "stats: [integrity, 120], [armor, 0.5], …"
    std::string ToString() const;
};

}  // namespace Vrumble
