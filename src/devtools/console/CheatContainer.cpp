/*
 * Runs a console command when a button is clicked. `OnCreate` ties the click to `ExecuteCommand`,
 * which builds a line from `command` and the text field, hands it to `CheatRegistry` and writes
 * the outcome to the console.
 */
#include "devtools/console/CheatContainer.h"

#include "devtools/console/Cheat.h"
#include "devtools/console/CheatRegistry.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/TextField.h"

namespace Vrumble {

DEFINE_TYPE(CheatContainer, BASES(Component) FIELDS(command, inputField, cachedButton) CALLS(ExecuteCommand))

void CheatContainer::OnCreate() {
    // A button that is already set is kept; otherwise the object's own is taken.
    if (!cachedButton) cachedButton = Get<Button>();
    Own(cachedButton->Clicked().Add([this] { ExecuteCommand(); }));
}

void CheatContainer::ExecuteCommand() {
    // The two are joined without a space, so `command` must bring its own: "info " and "ab" make
    // "info ab". Without a field the command stands alone.
    std::string line = command + (inputField ? inputField->GetText() : "");
    // Added only when missing, so `command` may be written with or without the prefix.
    if (!line.starts_with(CheatRegistry::cheatSignature)) line.insert(0, CheatRegistry::cheatSignature);
    CheatResult result;
    const bool isKnown = CheatRegistry::TryInvokeCheat(line, result);
    Console::Warning(Format("{0} invoke cheat command '{1}'. result:\n{2}\n(error: {3})",
                            isKnown ? "success" : "failed", command, result.response,
                            result.exception ? Describe(result.exception).message : ""));
}

}  // namespace Vrumble
