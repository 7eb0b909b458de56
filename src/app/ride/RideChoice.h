#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/base/FirstUse.h"

namespace Engine {
class Asset;
}

namespace Vrumble {

/// Which game mode and location a ride has, also before it begins. The ride and the world, which build on this layer,
/// put their answers here. An answer is null when there is nothing to choose from.
struct RideChoice {
    std::function<const Asset*()> mode = [] { return nullptr; };
    std::function<const Asset*()> location = [] { return nullptr; };

    static RideChoice& Current() {
        static FirstUse<RideChoice> choice;
        return choice;
    }
};

}  // namespace Vrumble
