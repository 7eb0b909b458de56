#pragma once

#include <cstdint>
#include <string>

#include "economy/garage/Garage.h"

namespace Vrumble {

/// The player's figures, as the profile window shows them.
class ProfileInfo {
public:
    static const std::string& Name();
    /// The one known last; 0 before the first.
    static int ScoreWorldRank();
    /// Seconds on the road.
    static std::int64_t PlayedTime();
    static std::int64_t MaxSPInRide();
    static Garage::NamedCarInfo FavoredCar() { return Garage::GetFavoredCar(); }
    static int CarCount() { return Garage::GetCarCount(); }
    static std::int64_t Crashes();
    /// Everything that was ever wrecked.
    static std::int64_t VrumbleCount();
};

}  // namespace Vrumble
