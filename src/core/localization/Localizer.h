#pragma once

#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "core/Vrumble.h"
#include "core/localization/TranslationUnit.h"
#include "engine/platform/SystemLanguage.h"

namespace Vrumble {

/// Every text that a player sees, by key: "resources/CSV/Localization.csv", read on first use. Its header names the
/// languages. A text that a language lacks is that of the first one; a key that the table lacks stands for itself.
class Localizer {
public:
    static constexpr SystemLanguage DefaultLanguage = SystemLanguage::English;
    static constexpr const char* mainFileName = "Localization";

    /// The text in the language of the settings.
    static std::string GetLocalized(const std::string& key);
    static std::string GetLocalized(const std::string& category, const std::string& key);
    static std::string GetLocalized(const std::string& key, SystemLanguage language);
    /// Says nothing in the console about a missing key; `value` is the key then.
    static bool TryGetLocalized(const std::string& key, std::string& value);

    static bool HasKey(const std::string& key);
    /// Null when the table doesn't have the key.
    static const TranslationUnit* GetUnit(const std::string& key);

    /// The language's column among the languages, -1 when it has none.
    static int GetLanguageIndex(SystemLanguage language);
    static int SupportedLanguages();
    static const std::vector<std::string>& Categories();

    // The following functions are for those who edit the table; nothing is written back.

    using Units = std::unordered_map<std::string, TranslationUnit>;
    /// All translations by their full keys.
    static const Units& TranslationMap();
    static void SetTranslationMap(Units value);
    static void SetCategories(std::vector<std::string> value);
    static TranslationUnit FindOrCreate(const std::string& key);
    /// Replaces the unit that has the same key.
    static void Set(TranslationUnit unit);
    static bool AddIfNotPresent(const TranslationUnit& unit);
    static bool AddIfNotPresent(const std::string& english, const std::string& russian, const std::string& key);
    /// The whole table as lines, the header first, sorted.
    static std::vector<std::string> ToCSV();
    static std::vector<TranslationUnit> FromCSV(const std::vector<std::string>& lines);
    static void Save() {}

private:
    struct Table;
    static Table& Loaded();
    static void Load(Table& table);
    static void FollowLanguage(Table& table, SystemLanguage language);
};

}  // namespace Vrumble
