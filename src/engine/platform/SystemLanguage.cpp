/*
 * Turns a language code and a country code into a SystemLanguage. The country matters for Chinese
 * alone; other languages come straight from a table, and a code that isn't in it gives `Unknown`.
 * Comparison is exact, so "EN" isn't found where "en" is.
 */
#include "engine/platform/SystemLanguage.h"

namespace Engine {

SystemLanguage LanguageFromCode(std::string_view language, std::string_view country) {
    using enum SystemLanguage;
    // Several codes may lead to one language: "iw" and "in" are the older codes of Hebrew and
    // Indonesian, "nb" and "nn" the two written forms of Norwegian.
    static constexpr struct {
        std::string_view code;
        SystemLanguage language;
    } Codes[] = {
        {"af", Afrikaans},     {"ar", Arabic},        {"eu", Basque},        {"be", Belarusian},    {"bg", Bulgarian},
        {"ca", Catalan},       {"zh", Chinese},       {"cs", Czech},         {"da", Danish},        {"nl", Dutch},
        {"en", English},       {"et", Estonian},      {"fo", Faroese},       {"fi", Finnish},       {"fr", French},
        {"de", German},        {"el", Greek},         {"he", Hebrew},        {"iw", Hebrew},        {"hu", Hungarian},
        {"is", Icelandic},     {"id", Indonesian},    {"in", Indonesian},    {"it", Italian},       {"ja", Japanese},
        {"ko", Korean},        {"lv", Latvian},       {"lt", Lithuanian},    {"no", Norwegian},     {"nb", Norwegian},
        {"nn", Norwegian},     {"pl", Polish},        {"pt", Portuguese},    {"ro", Romanian},      {"ru", Russian},
        {"sh", SerboCroatian}, {"sr", SerboCroatian}, {"hr", SerboCroatian}, {"bs", SerboCroatian}, {"sk", Slovak},
        {"sl", Slovenian},     {"es", Spanish},       {"sv", Swedish},       {"th", Thai},          {"tr", Turkish},
        {"uk", Ukrainian},     {"vi", Vietnamese},
    };
    // Must come before the table, whose "zh" knows no script. "zh" with "HK" gives
    // `ChineseTraditional`; with "US", or no country, it falls through to plain `Chinese`.
    if (language == "zh") {
        if (country == "CN" || country == "SG") return ChineseSimplified;
        if (country == "TW" || country == "HK" || country == "MO") return ChineseTraditional;
    }
    for (const auto& entry : Codes)
        if (entry.code == language) return entry.language;
    return Unknown;
}

}  // namespace Engine
