/*
 * Holds the translation table and looks texts up in it. `Loaded` builds the table on first use:
 * default languages, then the CSV file, then the column of the settings' language, which a
 * subscription keeps current. Lookups turn a language into a column index, and `Table::Translate`
 * picks the row. The editing functions change the same table in memory, so later lookups see their
 * changes.
 */
#include "core/localization/Localizer.h"

#include <algorithm>

#include "core/logs/Log.h"
#include "core/settings/ResourceLoader.h"
#include "core/settings/Settings.h"
#include "core/tables/CSVParser.h"
#include "engine/base/FirstUse.h"
#include "engine/input/Input.h"
#include "engine/platform/Console.h"

namespace Vrumble {

// Index i in `languages` is cell i + 1 of a CSV row, since cell 0 holds the key. A header name
// that isn't recognized still takes a place, so that the columns after it keep their index.
struct Localizer::Table {
    /// The languages by column; empty where the header names none.
    std::vector<std::optional<SystemLanguage>> languages;
    std::vector<std::string> categories;
    Units units;
    int languageIndex = 0;  ///< of the settings' language

    // Gives -1 for a language without a column. `FollowLanguage` makes that 0, while
    // `GetLocalized` with a language passes it on to `GetText`.
    int IndexOf(SystemLanguage language) const {
        const auto found = std::find(languages.begin(), languages.end(), language);
        return found == languages.end() ? -1 : int(found - languages.begin());
    }

    // The pointer leads into the map. Adding other units leaves it valid, replacing the same key
    // changes what it points to, and `SetTranslationMap` invalidates it.
    const TranslationUnit* Find(const std::string& key) const {
        const auto found = units.find(key);
        return found == units.end() ? nullptr : &found->second;
    }

    /// False when it is listed already.
    bool AddCategory(const std::string& category) {
        if (std::find(categories.begin(), categories.end(), category) != categories.end()) return false;
        categories.push_back(category);
        return true;
    }

    // A blank key comes back without a log entry. Otherwise, for "menu.start" and input that isn't
    // by finger, "menu.start.keys" is tried first, then "menu.start"; if both are missing, the key
    // is logged and returned.
    std::string Translate(const std::string& key, int index) const {
        if (IsBlank(key)) return key;
        // A text about thumbs has a second row for players who have none on the screen.
        if (const TranslationUnit* forKeys = Find(key + ".keys"); forKeys && !Input::IsByFinger())
            return forKeys->GetText(index);
        if (const TranslationUnit* unit = Find(key)) return unit->GetText(index);
        Console::Log("hasn't localization for key " + key);
        return key;
    }
};

namespace {

std::string NameOf(std::optional<SystemLanguage> language) {
    return language ? TypeOf<SystemLanguage>().ValueName(std::int64_t(*language)) : "";
}

// Ignores case and surrounding spaces, so " english" is read as English.
std::optional<SystemLanguage> LanguageNamed(std::string_view name) {
    for (const EnumerationValue& language : TypeOf<SystemLanguage>().values)
        if (EqualsIgnoringCase(language.name, Trim(name))) return SystemLanguage(language.value);
    return std::nullopt;
}

std::vector<std::string> NamesOf(const std::vector<std::optional<SystemLanguage>>& languages) {
    std::vector<std::string> names;
    for (const auto& language : languages) names.push_back(NameOf(language));
    return names;
}

}  // namespace

Localizer::Table& Localizer::Loaded() {
    static FirstUse<Table> loaded;
    return loaded.Get([](Table& table) {
        // These remain only when the file is missing or blank, because `Load` then returns before
        // it clears them.
        for (SystemLanguage language : Settings::DefaultSupportedLanguages()) table.languages.push_back(language);
        Load(table);
        // Has to follow `Load`, which replaces the columns that the index refers to.
        FollowLanguage(table, Settings::Language());
        std::vector<SystemLanguage> known;
        for (const auto& language : table.languages)
            if (language) known.push_back(*language);
        Settings::ActualizeLoadedLanguages(known);
        // The table is static, so the reference in the lambda stays good after this call.
        Settings::LanguageChanged()
            .Subscribe([&table](SystemLanguage language) { FollowLanguage(table, language); })
            .KeepForever();
    });
}

void Localizer::Load(Table& table) {
    const TextAsset* text = ResourceLoader::LoadCSV(mainFileName);
    if (!text || IsBlank(text->text)) return;

    // Empty cells are kept; without them a missing translation would shift the later ones into the
    // wrong columns.
    std::vector<CSVParser::Row> rows = CSVParser::ParseStrings(text->text, 0, EmptyParts::Keep);
    table.languages.clear();
    for (std::size_t i = 1; i < rows[0].size(); ++i) table.languages.push_back(LanguageNamed(rows[0][i]));
    Console::Log("initialized " + std::to_string(table.languages.size()) +
                 " languages: " + Join(NamesOf(table.languages), ", "));

    for (std::size_t i = 1; i < rows.size(); ++i) {
        // A copy, because the row is moved from below while the key is still needed.
        const std::string key = rows[i][0];
        // With two languages a row needs three cells. A shorter one is reported but still read if
        // it has a key.
        if (rows[i].size() < table.languages.size() + 1) {
            Console::Error("line with key " + key + " has " + std::to_string(rows[i].size()) + " elements instead of " +
                           std::to_string(table.languages.size() + 1));
        }
        if (IsBlank(key)) continue;
        TranslationUnit unit = TranslationUnit::FromCSVRow(std::move(rows[i]));
        // The category has to be read before the unit is moved into the map.
        table.AddCategory(unit.Category());
        // The later of two rows with the same key wins; `second` is false when one was replaced.
        if (!table.units.insert_or_assign(key, std::move(unit)).second)
            Log::Shout("TRANSLATION MAP ALREADY CONTAINS KEY '" + key + "'");
    }
}

// A language without a column uses column 0, but the log shows its index as -1.
void Localizer::FollowLanguage(Table& table, SystemLanguage language) {
    const int index = table.IndexOf(language);
    table.languageIndex = std::max(index, 0);
    Console::Log("current lang: " + NameOf(language) + " (index " + std::to_string(index) + ")");
}

std::string Localizer::GetLocalized(const std::string& key) {
    const Table& table = Loaded();
    return table.Translate(key, table.languageIndex);
}

std::string Localizer::GetLocalized(const std::string& category, const std::string& key) {
    return GetLocalized(category + "." + key);
}

std::string Localizer::GetLocalized(const std::string& key, SystemLanguage language) {
    const Table& table = Loaded();
    return table.Translate(key, table.IndexOf(language));
}

// Looks for the plain key first, so `Translate` is never called for a key that it would log as
// missing. A `.keys` row alone doesn't make the key known here.
bool Localizer::TryGetLocalized(const std::string& key, std::string& value) {
    const Table& table = Loaded();
    const bool isKnown = table.Find(key);
    value = isKnown ? table.Translate(key, table.languageIndex) : key;
    return isKnown;
}

bool Localizer::HasKey(const std::string& key) {
    return GetUnit(key);
}

const TranslationUnit* Localizer::GetUnit(const std::string& key) {
    return Loaded().Find(key);
}

int Localizer::GetLanguageIndex(SystemLanguage language) {
    return Loaded().IndexOf(language);
}

int Localizer::SupportedLanguages() {
    return int(Loaded().languages.size());
}

const std::vector<std::string>& Localizer::Categories() {
    return Loaded().categories;
}

void Localizer::SetCategories(std::vector<std::string> value) {
    Loaded().categories = std::move(value);
}

const Localizer::Units& Localizer::TranslationMap() {
    return Loaded().units;
}

void Localizer::SetTranslationMap(Units value) {
    Loaded().units = std::move(value);
}

// Returns a copy in both cases, so edits reach the table only through `Set`.
TranslationUnit Localizer::FindOrCreate(const std::string& key) {
    const TranslationUnit* unit = GetUnit(key);
    return unit ? *unit : TranslationUnit(key);
}

// Drops a unit that isn't valid after `ValidateKey`, without a message.
void Localizer::Set(TranslationUnit unit) {
    unit.ValidateKey();
    if (!unit.IsValid()) return;
    Table& table = Loaded();
    // `AddCategory` is true only for a new category, so the list is sorted just then. Until that
    // happens, categories from the file stand in the order of their first rows.
    if (unit.HasCategory() && table.AddCategory(unit.Category())) {
        std::sort(table.categories.begin(), table.categories.end(),
                  [](const std::string& a, const std::string& b) { return CompareNames(a, b) < 0; });
    }
    table.units.insert_or_assign(unit.FullKey(), unit);
}

bool Localizer::AddIfNotPresent(const TranslationUnit& unit) {
    if (HasKey(unit.FullKey())) return false;
    Set(unit);
    return true;
}

bool Localizer::AddIfNotPresent(const std::string& english, const std::string& russian, const std::string& key) {
    TranslationUnit unit(key);
    unit.SetEnglish(english);
    unit.SetRussian(russian);
    return AddIfNotPresent(unit);
}

std::vector<std::string> Localizer::ToCSV() {
    // The map has no order of its own, so pointers to its units are sorted, which avoids copying
    // them.
    std::vector<const TranslationUnit*> units;
    for (const auto& [key, unit] : Loaded().units) units.push_back(&unit);
    std::sort(units.begin(), units.end(), [](const auto* a, const auto* b) { return a->CompareTo(*b) < 0; });

    std::vector<std::string> names = NamesOf(Loaded().languages);
    names.insert(names.begin(), TranslationUnit::kBaseHeader);
    std::vector<std::string> lines{Join(names, TranslationUnit::kColDivider)};
    for (const TranslationUnit* unit : units) lines.push_back(unit->ToCSVRow());
    return lines;
}

// Turns every line into a unit, even a header, so the output of `ToCSV` has to come without its
// first line. The table stays as it is.
std::vector<TranslationUnit> Localizer::FromCSV(const std::vector<std::string>& lines) {
    std::vector<TranslationUnit> units;
    for (const std::string& line : lines)
        units.push_back(TranslationUnit::FromCSVRow(Split(line, TranslationUnit::kColDivider)));
    return units;
}

}  // namespace Vrumble
