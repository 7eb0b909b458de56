#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "core/tables/IParsable.h"
#include "engine/base/NumberText.h"
#include "engine/base/Text.h"

namespace Vrumble {

/// Designer tables: a row on each line, cells between ";" or tabs, no quotes. Numbers have a decimal comma.
///
/// Everything but `ParseStrings` skips the header line and drops empty cells, so that the cells behind them move to the
/// left. A cell that isn't a number is 0. A table that the game doesn't have is reported and has no rows.
class CSVParser {
public:
    using Row = std::vector<std::string>;

    static constexpr std::string_view kLineDivider = "\r\n";
    static constexpr std::string_view kColDivider = ";\t";
    static constexpr EmptyParts defaultSplitOptions = EmptyParts::Drop;
    static constexpr const NumberCulture& ru = TableNumbers;

    /// Skips that many lines at the start. Blank lines are no rows, yet one before the header counts as a line.
    static std::vector<Row> ParseStrings(std::string_view data, int startLine, EmptyParts options);
    static std::vector<std::vector<std::int32_t>> ParseIntegers(std::string_view data);
    static std::vector<std::vector<float>> ParseFloats(std::string_view data);
    /// T is an IParsable<T>.
    template <class T>
    static std::vector<T> ParseData(std::string_view data) {
        const T parser{};
        std::vector<T> result;
        for (const Row& row : ParseStrings(data, 1, defaultSplitOptions))
            if (int(row.size()) >= parser.RequiredLenght()) result.push_back(parser.Parse(row));
        return result;
    }

    // The following functions read a table under "CSV/".

    static std::vector<Row> ParseTextFromResources(const std::string& fileName);
    static std::vector<std::vector<std::int32_t>> ParseIntegersFromResources(const std::string& fileName);
    template <class T>
    static std::vector<T> ParseFromResources(const std::string& fileName) {
        return ParseData<T>(Load(fileName));
    }

private:
    static std::string_view Load(const std::string& fileName);
};

}  // namespace Vrumble
