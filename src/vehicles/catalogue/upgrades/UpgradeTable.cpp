/*
 * Sums the gains of each level into totals while parsing, so that a lookup is only a clamped
 * index.
 */
#include "vehicles/catalogue/upgrades/UpgradeTable.h"

#include <algorithm>

#include "core/tables/CSVParser.h"
#include "engine/base/Error.h"

namespace Vrumble {

UpgradeTable UpgradeTable::Parse(std::string_view text) {
    std::vector<LeveledStats> rows = CSVParser::ParseData<LeveledStats>(text);
    // Goes upwards, so the row before is already a total: gains of 100, 10 and 10 become 100, 110
    // and 120.
    for (std::size_t i = 1; i < rows.size(); ++i) rows[i].stats.Add(rows[i - 1].stats);
    return UpgradeTable(std::move(rows));
}

const RawStats& UpgradeTable::At(int level) const {
    if (rows.empty()) throw InvalidOperationError("the upgrade table has no rows");
    // The position counts, not the row's own `level`.
    return rows[std::clamp(level - 1, 0, MaxLevel() - 1)].stats;
}

}  // namespace Vrumble
