#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/tables/IParsable.h"
#include "vehicles/stats/RawStats.h"

namespace Vrumble {

/// A row of an upgrade table: level, integrity, armor, torque, boost, turn.
struct LeveledStats final : public IParsable<LeveledStats> {
    DECLARE_RECORD(LeveledStats)

    std::int32_t level = 0;
    RawStats stats;

    LeveledStats() = default;
    LeveledStats(std::int32_t level, const RawStats& stats) : level(level), stats(stats) {}

    int RequiredLenght() const override { return 6; }
    LeveledStats Parse(const std::vector<std::string>& cells) const override;
    /// A line without its end, with tabs between the cells.
    static std::string SerializeToTSVString(const LeveledStats& row);
};

}  // namespace Vrumble
