/*
 * Helpers that the commands share: they read words as flags, look for a confirmation, shape car
 * names and put off actions. QuitApp goes through Later, so a command can return its reply before
 * the program closes.
 */
#include "devtools/console/CheatWrappers.h"

#include <cctype>
#include <string_view>
#include <utility>

#include "core/app/GameEnd.h"
#include "core/collections/CollectionsExtensions.h"
#include "engine/base/Text.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/platform/Application.h"

namespace Vrumble {

bool CheatWrappers::TryParseToBool(const std::string& word, bool& value) {
    static constexpr std::string_view trueStrings[] = {"1", "true", "enable", "enabled", "on", "+"};
    static constexpr std::string_view falseStrings[] = {"0", "false", "disable", "disabled", "off", "-"};
    const std::string lower = ToLower(word);
    // A word of neither list leaves false here as "off" does; only the returned flag tells them
    // apart.
    value = Contains(trueStrings, lower);
    return value || Contains(falseStrings, lower);
}

bool CheatWrappers::HasConfirmArgument(const CheatArgs& args) {
    return !args.empty() && (ToLower(args.front()) == "confirm" || ToLower(args.back()) == "confirm");
}

std::string CheatWrappers::AsCarName(std::string word) {
    // The cast matters for bytes above 127: as negative numbers they would be undefined for
    // toupper. Other letters stay as typed.
    if (!word.empty()) word[0] = char(std::toupper(static_cast<unsigned char>(word[0])));
    return word;
}

void CheatWrappers::QuitApp(std::function<void()> postAction) {
    if (postAction) GameEnded().Subscribe(std::move(postAction)).KeepForever();
    Later(1, &Application::Quit);
}

void CheatWrappers::Later(double seconds, std::function<void()> action) {
    Streams::Timer(seconds, Streams::Clocked::RealTime)
        .Subscribe([action = std::move(action)](Unit) { action(); })
        .KeepForever();
}

}  // namespace Vrumble
