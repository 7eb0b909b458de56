#pragma once

#include <string>
#include <string_view>

#include "devtools/console/Cheat.h"

namespace Vrumble {

/// Runs lines such as "~/wealth gold 10". Blanks around a line don't count.
class CheatRegistry {
public:
    static constexpr std::string_view cheatSignature = "~/";

    static bool IsCheatCommand(const std::string& input);
    /// Raises ArgumentError for what is no command.
    static CheatCommand ToCommand(const std::string& input);
    /// Whether there is such a command. What goes wrong is in the result; nothing is raised.
    static bool TryInvokeCheat(const std::string& input, CheatResult& result);
};

}  // namespace Vrumble
