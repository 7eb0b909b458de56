#pragma once

#include <string_view>
#include <vector>

#include "vehicles/catalogue/upgrades/LeveledStats.h"

namespace Vrumble {

/// The stats of a car at each level, one row for each from level 1 on.
class UpgradeTable {
public:
    UpgradeTable() = default;
    explicit UpgradeTable(std::vector<LeveledStats> rows) : rows(std::move(rows)) {}
    /// Reads a designer's table, where each row says what its level adds to the one before.
    static UpgradeTable Parse(std::string_view text);

    int MaxLevel() const { return int(rows.size()); }
    bool HasLevel(int level) const { return 1 <= level && level <= MaxLevel(); }
    /// Levels beyond the table count as the first or the last. Raises InvalidOperationError for an empty table.
    const RawStats& At(int level) const;

private:
    std::vector<LeveledStats> rows;
};

}  // namespace Vrumble
