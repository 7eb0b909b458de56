/*
 * Takes one text apart into two optional ones at a semicolon, for plain text and for JSON. Both
 * ways go through TryParse and differ in strictness: FromText accepts a text without a semicolon
 * as the first part, while the JSON converter reports it.
 */
#include "core/values/TwiceString.h"

#include <nlohmann/json.hpp>

#include "engine/base/FirstUse.h"
#include "engine/base/Text.h"
#include "engine/platform/Console.h"

namespace Vrumble {
namespace {

class TwiceStringJsonConverter final : public Engine::JsonConverter {
public:
    JsonValue Write(const void* value) const override { return static_cast<const TwiceString*>(value)->ToString(); }

    /// A text that can't be taken apart is reported and leaves both parts missing.
    void Read(const JsonValue& json, void* value) const override {
        TwiceString& result = *static_cast<TwiceString*>(value);
        result = {};
        if (!json.is_string())
            Console::Error(std::string("json deserialization error: unexpected token '") + json.type_name() + "'");
        const std::string text = json.is_null() ? "" : json.get<std::string>();
        if (!TwiceString::TryParse(text, result, false))
            Console::Error("twice string deserialization error: unexpected value '" + text + "'");
    }
};

}  // namespace

DEFINE_TYPE(TwiceString, TEXT_FORM(ToString, FromText) CONVERTED_TYPE(JsonConverter()))

const Engine::JsonConverter& TwiceString::JsonConverter() {
    static FirstUse<const TwiceStringJsonConverter> converter;
    return converter;
}

TwiceString TwiceString::FromText(std::string_view text) {
    TwiceString value;
    TryParse(text, value, true);
    return value;
}

// Resets value before parsing, so no old part survives where the input has none, and a failure
// leaves both missing.
bool TwiceString::TryParse(std::string_view input, TwiceString& value, bool parseSingleValue) {
    value = {};
    const std::size_t delimiter = input.find(';');
    if (delimiter == std::string_view::npos) {
        if (parseSingleValue) value.first = Trim(input);
        return parseSingleValue;
    }
    // An empty side stays missing instead of becoming an empty text: "a;" sets just first, ";b"
    // just second and ";" neither, yet all three succeed.
    if (delimiter > 0) value.first = Trim(input.substr(0, delimiter));
    // Later semicolons belong to the second part: "a;b;c" gives "a" and "b;c".
    if (delimiter + 1 < input.size()) value.second = Trim(input.substr(delimiter + 1));
    return true;
}

std::string TwiceString::GetConcatenated(std::string_view separator) const {
    // The separator is written even beside a missing part: with "-", a lone first part "a" gives
    // "a-".
    return first.value_or("").append(separator).append(second.value_or(""));
}

// A missing part counts as 0, so its absent text is never read.
std::size_t TwiceString::GetHashCode(const std::optional<std::string>& part) {
    return part ? HashText(*part) : 0;
}

}  // namespace Vrumble
