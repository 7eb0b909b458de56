/*
 * Keeps each command in a static of its accessor, so whoever sets an executor and whoever executes
 * reach the same object.
 */
#include "core/commands/GlobalCommands.h"

#include "engine/base/FirstUse.h"

namespace Vrumble {

// The types after the name become the executor's parameters. The name itself is what Execute
// prints when there is no executor.
#define DEFINE_COMMAND(Name, ...)                                      \
    ExecutionCommand<__VA_ARGS__>& GlobalCommands::Name() {            \
        static FirstUse<ExecutionCommand<__VA_ARGS__>> command(#Name); \
        return command;                                                \
    }

DEFINE_COMMAND(PlayerShoot)
DEFINE_COMMAND(ShakeCamera)
DEFINE_COMMAND(ShowDialog, std::string)
DEFINE_COMMAND(ShowNotice, std::string)
DEFINE_COMMAND(ShowItem, IShowable&)
DEFINE_COMMAND(ShowTimedItem, IShowable&, float)
DEFINE_COMMAND(ShowTimer, float, std::string)
DEFINE_COMMAND(ShowFrontalAlert, float)
DEFINE_COMMAND(RestartLevel)
DEFINE_COMMAND(LoadHomeLevel)

#undef DEFINE_COMMAND

}  // namespace Vrumble
