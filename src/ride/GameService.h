#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// Leads through a ride.
class GameService {
public:
    /// Raised when the screen at the end of the ride is shown.
    static Event<>& OnShowGameover() {
        static auto& shown = *new Event<>();
        return shown;
    }
};

}  // namespace Vrumble
