/*
 * Reads a table row from its cells and writes one back, with the number format of CSVParser::ru
 * both ways.
 */
#include "vehicles/catalogue/upgrades/LeveledStats.h"

#include "core/tables/CSVParser.h"

namespace Vrumble {

DEFINE_TYPE(LeveledStats, FIELDS(level, stats))

LeveledStats LeveledStats::Parse(const std::vector<std::string>& cells) const {
    // An unreadable number counts as 0, but a missing cell makes `at` throw.
    const auto number = [&](int cell) { return ParseFloat(cells.at(cell), CSVParser::ru).value_or(0); };
    return {ParseInteger<std::int32_t>(cells.at(0)).value_or(0),
            {number(1), number(2), number(3), number(4), number(5)}};
}

std::string LeveledStats::SerializeToTSVString(const LeveledStats& row) {
    std::string line = std::to_string(row.level);
    // The columns come in ToDictionary's order, which has to match the one in `Parse`.
    for (const auto& [name, value] : row.stats.ToDictionary()) line += '\t' + ToText(value, {}, CSVParser::ru);
    return line;
}

}  // namespace Vrumble
