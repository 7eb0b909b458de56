/*
 * Tells console lines from other text by their prefix, turns them into commands and runs them
 * through the table of commands. TryInvokeCheat goes through ToCommand, which first asks
 * IsCheatCommand, so a line that is no command ends as an exception in the result.
 */
#include "devtools/console/CheatRegistry.h"

#include "devtools/console/Cheats.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"

namespace Vrumble {

bool CheatRegistry::IsCheatCommand(const std::string& input) {
    const std::string line(Trim(input));
    return line.starts_with(cheatSignature) && line.size() > cheatSignature.size();
}

CheatCommand CheatRegistry::ToCommand(const std::string& input) {
    if (!IsCheatCommand(input)) throw ArgumentError("invalid command");
    // Searching for the signature skips leading blanks: "  ~/info" passes on "info".
    return CheatCommand::FromInput(input.substr(input.find(cheatSignature) + cheatSignature.size()));
}

bool CheatRegistry::TryInvokeCheat(const std::string& input, CheatResult& result) {
    result = {};
    bool isKnown = false;
    try {
        const CheatCommand command = ToCommand(input);
        // Set before Invoke, so a known command that throws still returns true.
        const auto found = Cheats::All().find(command.name);
        isKnown = found != Cheats::All().end();
        result.response = isKnown ? found->second.Invoke(command.args) : "команда '" + command.name + "' не найдена";
    } catch (...) {
        result.exception = std::current_exception();
    }
    return isKnown;
}

}  // namespace Vrumble
