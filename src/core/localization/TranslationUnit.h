#pragma once

#include <compare>
#include <string>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// A row of the localization table: a key, then a text for each language. The key is a category and a name with a "."
/// between them ("fuel.error"); the category may have dots of its own or be missing.
class TranslationUnit {
public:
    static constexpr int EnglishLangIndex = 0;
    static constexpr int RussianLangIndex = 1;
    static constexpr const char* kBaseHeader = "key";
    static constexpr const char* kColDivider = ";";
    static constexpr const char* softShouldTrimChars = "!.,;:/?";

    /// Empty cells for all that the table has.
    TranslationUnit();
    /// The key also serves as the first text.
    explicit TranslationUnit(const std::string& key);
    /// The cells as they are. Fewer than two are reported.
    static TranslationUnit FromCSVRow(std::vector<std::string> row);
    std::string ToCSVRow() const;
    std::string ToString() const { return ToCSVRow(); }

    const std::string& FullKey() const { return content[0]; }
    int LangCount() const { return int(content.size()) - 1; }
    /// The text in that column of the languages, else the first one. A row that is only a key gives the key.
    const std::string& GetText(int languageIndex) const;

    // The following functions are for those who edit the table. Every change of the key tidies it up, as `ValidateKey`
    // does.

    void SetKey(const std::string& value);
    std::string Category() const;
    void SetCategory(const std::string& value);
    std::string DefaultKey() const;
    void SetDefaultKey(const std::string& value);
    bool HasCategory() const { return FullKey().find('.') != std::string::npos; }
    /// The place of the dot between category and name, -1 when there is none.
    static int GetLiod(const std::string& key) { return int(key.rfind('.')); }
    /// Whether it has a key.
    bool IsValid() const;
    static bool IsUnitValid(const TranslationUnit* unit) { return unit && unit->IsValid(); }

    std::string English() const { return Cell(EnglishLangIndex); }
    void SetEnglish(const std::string& value);
    std::string Russian() const { return Cell(RussianLangIndex); }
    void SetRussian(const std::string& value);

    /// Makes up the name from the English text when there is none, and trims what doesn't belong at the ends.
    void ValidateKey();
    /// "Not enough fuel!" as part of a key: "not_enough_fuel".
    static std::string Format(const std::string& text);

    /// Compares by category, then by name.
    std::strong_ordering CompareTo(const TranslationUnit& other) const;

private:
    explicit TranslationUnit(std::vector<std::string> cells) : content(std::move(cells)) {}
    std::string Cell(int languageIndex) const;
    void SetCell(int languageIndex, std::string value);

    std::vector<std::string> content;  ///< never empty
};

}  // namespace Vrumble
