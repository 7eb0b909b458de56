/*
 * Makes names from a seed, and judges typed names by their characters, their length and a list of
 * regular expressions. The full check runs the cheap tests first, so the expressions are searched
 * only in names of 4 to 30 permitted characters. The list is joined into one expression at the
 * first call of `IsForbidden` and kept for later calls. That check also writes its verdict and the
 * elapsed time to the formatting log.
 */
#include "app/profile/PlayerNames.h"

#include <algorithm>
#include <array>
#include <regex>

#include "core/logs/Log.h"
#include "core/settings/ResourceLoader.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Text.h"
#include "engine/math/Random.h"

namespace Vrumble::PlayerNames {
namespace {

// The seed picks by index, so adding, removing or reordering words in either array gives an old
// seed a new name.
constexpr std::array prefixes = {"Metal", "Turbo", "Road", "Mega", "Nitro", "Fury", "Speed", "Brutal"};
constexpr std::array postfixes = {"Rider", "Racer", "Punk", "Vrumbleer", "Driver", "Guy", "Star", "Flash"};
constexpr int FirstNumber = 101;
constexpr int EndNumber = 9999;

// Lengths are in bytes, which equal characters once `IsValidName_Fast` has passed. Generated names
// fit: "RoadGuy#101" has 11, and "BrutalVrumbleer#" with four digits has 20.
constexpr std::size_t ShortestName = 4;
constexpr std::size_t LongestName = 30;

Log& FormattingLog() {
    static FirstUse<Log> log("formatting", Log::Options::Create_16KB("в будущем - лог форматтера; пока что лог regex "
                                                                     "по матюкам.\nформа записи: 'слово' - "
                                                                     "admit/DENY"));
    return log;
}

/// Empty when nothing is forbidden.
std::string ReadForbiddenWords() {
    const auto* words = ResourceLoader::LoadText("forbidden_words");
    if (!words) Console::Error("the list of forbidden words is missing");
    // Blank lines must go, since an empty alternative would match every name. Lines "foo" and
    // "ba+r" become "(foo|ba+r)".
    const std::string alternatives = words ? Join(Split(words->text, "\r\n", EmptyParts::Drop), "|") : "";
    return alternatives.empty() ? "" : "(" + alternatives + ")";
}

struct ForbiddenWords {
    std::string pattern = ReadForbiddenWords();
    // Built from `pattern`, which must therefore stay declared above it.
    std::regex expression{pattern, std::regex::optimize};
};

const ForbiddenWords& GetForbiddenWords() {
    static FirstUse<ForbiddenWords> words;
    return words.Get([](const ForbiddenWords& read) {
        FormattingLog().AddLines({"нынешний regex паттерн:", read.pattern});
        FormattingLog().SaveElapsedTime("regex loaded at");
    });
}

}  // namespace

std::string GenerateName(std::uint64_t seed) {
    Random random(seed);
    std::string name = prefixes[random.Below(prefixes.size())];
    name += postfixes[random.Below(postfixes.size())];
    return name + "#" + std::to_string(random.Integer(FirstNumber, EndNumber));
}

bool IsValidName_Fast(const std::string& name) {
    return std::ranges::all_of(name, [](char c) {
        return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '#' || c == '_' ||
               c == '-';
    });
}

bool IsValidName_Full(const std::string& name) {
    return IsValidName_Fast(name) && name.size() >= ShortestName && name.size() <= LongestName && !IsForbidden(name);
}

bool IsForbidden(const std::string& name) {
    FormattingLog().RestartTimer();
    const ForbiddenWords& words = GetForbiddenWords();
    // An empty expression matches any text, so without the first test a missing list would forbid
    // every name.
    const bool isForbidden = !words.pattern.empty() && std::regex_search(ToLower(name), words.expression);
    FormattingLog().SaveElapsedTime(name + " - " + (isForbidden ? "DENY" : "admit"));
    return isForbidden;
}

}  // namespace Vrumble::PlayerNames
