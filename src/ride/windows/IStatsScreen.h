#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Vrumble {

class GameMode;

/// The window class "StatsScreen": what the ride has brought. From here `GlobalCommands` lead on to the next ride or
/// home.
class IStatsScreen {
public:
    virtual ~IStatsScreen() = default;

    /// Borrowed cars go once.
    virtual void SetAllowRestart(bool value) = 0;
    /// Before it is shown.
    virtual void Init(GameMode& mode) = 0;
    /// Raised when the player wants another ride and can't pay for it.
    virtual Event<>& NotEnoughFuelReceived() = 0;
};

}  // namespace Vrumble
