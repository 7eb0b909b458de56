#include "core/localization/TranslationUnit.h"

#include <algorithm>

#include "core/localization/Localizer.h"
#include "engine/base/Text.h"
#include "engine/base/Utf8.h"
#include "engine/platform/Console.h"

namespace Vrumble {
namespace {

constexpr std::string_view hardShouldTrimChars{" \r\n\t\0\v", 6};

std::string Combine(const std::string& category, const std::string& name) {
    return category.empty() ? name : category + "." + name;
}

bool IsLetter(std::string_view character) {
    return ToLower(character) != ToUpper(character);
}

}  // namespace

TranslationUnit::TranslationUnit() : content(Localizer::SupportedLanguages() + 1) {}

TranslationUnit::TranslationUnit(const std::string& key) : TranslationUnit() {
    SetKey(key);
    SetCell(0, key);
}

TranslationUnit TranslationUnit::FromCSVRow(std::vector<std::string> row) {
    if (row.size() < 2) Console::Error("INVALID ROW: " + Join(row, ", "));
    if (row.empty()) row.emplace_back();
    return TranslationUnit(std::move(row));
}

std::string TranslationUnit::ToCSVRow() const {
    return Join(content, kColDivider);
}

const std::string& TranslationUnit::GetText(int languageIndex) const {
    if (LangCount() == 0) return FullKey();
    const bool isKnown = languageIndex > 0 && languageIndex < LangCount();
    return isKnown && !IsBlank(content[languageIndex + 1]) ? content[languageIndex + 1] : content[1];
}

void TranslationUnit::SetKey(const std::string& value) {
    content[0] = value;
    ValidateKey();
}

std::string TranslationUnit::Category() const {
    return FullKey().substr(0, std::max(GetLiod(FullKey()), 0));
}

void TranslationUnit::SetCategory(const std::string& value) {
    SetKey(Combine(value, DefaultKey()));
}

std::string TranslationUnit::DefaultKey() const {
    return FullKey().substr(GetLiod(FullKey()) + 1);
}

void TranslationUnit::SetDefaultKey(const std::string& value) {
    SetKey(Combine(Category(), value));
}

bool TranslationUnit::IsValid() const {
    return !IsBlank(FullKey());
}

void TranslationUnit::SetEnglish(const std::string& value) {
    SetCell(EnglishLangIndex, value);
}

void TranslationUnit::SetRussian(const std::string& value) {
    SetCell(RussianLangIndex, std::string(Trim(value, hardShouldTrimChars)));
}

std::string TranslationUnit::Cell(int languageIndex) const {
    return languageIndex < LangCount() ? content[languageIndex + 1] : "";
}

void TranslationUnit::SetCell(int languageIndex, std::string value) {
    if (languageIndex >= LangCount()) content.resize(languageIndex + 2);
    content[languageIndex + 1] = std::move(value);
}

void TranslationUnit::ValidateKey() {
    std::string& key = content[0];
    if (IsBlank(key) || key.ends_with('.')) key += Format(English());
    key = std::string(Trim(Trim(key, softShouldTrimChars), hardShouldTrimChars));
}

std::string TranslationUnit::Format(const std::string& text) {
    const std::string lower = ToLower(text);
    std::string result;
    for (std::string_view rest = lower; !rest.empty();) {
        const std::string_view from = rest;
        const char32_t character = TakeCharacter(rest);
        const std::string_view bytes = from.substr(0, from.size() - rest.size());
        if (character == ' ') {
            result += '_';
        } else if (character == '_' || (character >= '0' && character <= '9') || IsLetter(bytes)) {
            result += bytes;
        }
    }
    return result;
}

std::strong_ordering TranslationUnit::CompareTo(const TranslationUnit& other) const {
    const std::strong_ordering order = CompareNames(Category(), other.Category());
    return order != 0 ? order : CompareNames(DefaultKey(), other.DefaultKey());
}

}  // namespace Vrumble
