#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// The day of play. It begins at the first start of a date, or at midnight for whoever stays in the game.
class PlayedDay {
public:
    /// Begins the day when the date has changed since the last one began.
    static void Check();
    static Event<>& Began();
};

}  // namespace Vrumble
