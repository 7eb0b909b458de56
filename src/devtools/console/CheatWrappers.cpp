#include "devtools/console/CheatWrappers.h"

#include <utility>

#include "engine/base/Text.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"

namespace Vrumble {

std::optional<bool> CheatWrappers::ParseSwitch(const std::string& word) {
    const std::string lower = ToLower(word);
    for (const char* yes : {"1", "true", "enable", "enabled", "on", "+"})
        if (lower == yes) return true;
    for (const char* no : {"0", "false", "disable", "disabled", "off", "-"})
        if (lower == no) return false;
    return std::nullopt;
}

void CheatWrappers::Later(double seconds, std::function<void()> action) {
    Streams::Timer(seconds, Streams::Clocked::RealTime)
        .Subscribe([action = std::move(action)](Unit) { action(); })
        .KeepForever();
}

}  // namespace Vrumble
