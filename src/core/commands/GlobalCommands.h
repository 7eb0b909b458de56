#pragma once

#include "core/commands/ExecutionCommand.h"

namespace Vrumble {

class IShowable;

/// The commands that cross the whole game. Whoever can carry one out assigns its executor when it is created:
///
///     GlobalCommands::ShakeCamera().SetExecutor(*this, [this] { Shake(); });
class GlobalCommands {
public:
    static ExecutionCommand<>& PlayerShoot();
    static ExecutionCommand<>& ShakeCamera();
    static ExecutionCommand<std::string>& ShowDialog();
    /// The commands up to the timer show on the display of the ride.
    static ExecutionCommand<std::string>& ShowNotice();
    static ExecutionCommand<IShowable&>& ShowItem();
    /// Shows an item's notice for the given seconds.
    static ExecutionCommand<IShowable&, float>& ShowTimedItem();
    /// Seconds, and what they are left for.
    static ExecutionCommand<float, std::string>& ShowTimer();
    static ExecutionCommand<float>& ShowFrontalAlert();

    // Scene loading carries these out.

    static ExecutionCommand<>& RestartLevel();
    static ExecutionCommand<>& LoadHomeLevel();
};

}  // namespace Vrumble
