#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// The gauges that show the player's fuel. So far only what the rest of the game hears of them.
class FuelPresentor {
public:
    /// Raised when the player wants more of it, on whichever gauge.
    static Event<>& RefuelButtonClicked() {
        static auto& clicked = *new Event<>();
        return clicked;
    }
};

}  // namespace Vrumble
