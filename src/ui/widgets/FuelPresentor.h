#pragma once

#include "core/Vrumble.h"
#include "engine/base/FirstUse.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// The gauges that show the player's fuel. So far only what the rest of the game hears of them.
class FuelPresentor {
public:
    /// Raised when the player wants more of it, on whichever gauge.
    static Event<>& RefuelButtonClicked() {
        static FirstUse<Event<>> clicked;
        return clicked;
    }
};

}  // namespace Vrumble
