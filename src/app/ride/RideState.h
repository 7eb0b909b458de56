#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/assets/Asset.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Tells every layer whether a ride is on. The ride's game mode writes it.
struct RideState {
    Handle<Asset> mode;  ///< the ride's own copy of its game mode
    bool isPlaying = false;
    double clock = 0;         ///< seconds of play; stands still while the player's car is a wreck
    double gameOverTime = 0;  ///< game time at which the ride ended

    /// The mode of a ride that is over, as long as its results can be seen; null otherwise.
    Handle<Asset> EndedRide() const { return !isPlaying && clock > 0 ? mode : nullptr; }

    /// The class of the mode, for analytics; "(none)" between rides.
    std::string ModeName() const { return NameOf(mode); }
    static std::string NameOf(const Asset* mode);

    /// All values are back at their defaults once the mode is gone.
    static RideState& Current();
    /// Raised when the screen at the end of the ride is shown.
    static Event<>& ResultsShown();
};

}  // namespace Vrumble
