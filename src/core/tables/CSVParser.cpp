/*
 * Cuts table text into lines and cells, and turns the cells into numbers where asked. The number
 * parsers and the resource readers all go through ParseStrings; the latter get their text from
 * Load first.
 */
#include "core/tables/CSVParser.h"

#include "core/settings/ResourceLoader.h"
#include "engine/platform/Console.h"

namespace Vrumble {
namespace {

template <class T, class ParseCell>
std::vector<std::vector<T>> ParseNumbers(std::string_view data, ParseCell&& parseCell) {
    std::vector<std::vector<T>> result;
    for (const CSVParser::Row& row : CSVParser::ParseStrings(data, 1, CSVParser::defaultSplitOptions)) {
        std::vector<T>& numbers = result.emplace_back();
        // Empty cells are gone by now: "3;x;;5" becomes 3, 0, 5.
        for (const std::string& cell : row) numbers.push_back(parseCell(cell).value_or(0));
    }
    return result;
}

}  // namespace

std::vector<CSVParser::Row> CSVParser::ParseStrings(std::string_view data, int startLine, EmptyParts options) {
    std::vector<Row> rows;
    int line = 0;
    for (const std::string& text : Split(data, kLineDivider, EmptyParts::Drop))
        if (line++ >= startLine && !IsBlank(text)) rows.push_back(Split(text, kColDivider, options));
    return rows;
}

std::vector<std::vector<std::int32_t>> CSVParser::ParseIntegers(std::string_view data) {
    return ParseNumbers<std::int32_t>(data, [](const std::string& cell) { return ParseInteger<std::int32_t>(cell); });
}

std::vector<std::vector<float>> CSVParser::ParseFloats(std::string_view data) {
    // The comma is the decimal sign here: "1,5" gives 1.5.
    return ParseNumbers<float>(data, [](const std::string& cell) { return ParseFloat(cell, ru); });
}

std::vector<CSVParser::Row> CSVParser::ParseTextFromResources(const std::string& fileName) {
    return ParseStrings(Load(fileName), 1, defaultSplitOptions);
}

std::vector<std::vector<std::int32_t>> CSVParser::ParseIntegersFromResources(const std::string& fileName) {
    return ParseIntegers(Load(fileName));
}

// The view points into the asset's own text and is good only while that lives. An empty view gives
// no rows.
std::string_view CSVParser::Load(const std::string& fileName) {
    if (const TextAsset* table = ResourceLoader::LoadCSV(fileName)) return table->text;
    Console::Error("there is no table " + std::string(ResourceLoader::CSVFolderName) + fileName);
    return {};
}

}  // namespace Vrumble
