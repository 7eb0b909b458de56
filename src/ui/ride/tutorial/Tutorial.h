#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// Leads new players through their first rides. It has no steps yet.
class Tutorial {
public:
    /// May lead the first switch of scenes to a ride.
    static void Initialize() {}

    /// Whether the loading screen tells the story of how it all began, in place of tips.
    static bool ShowsComics() { return false; }
    static void OnComicsWindowHided() {}
};

}  // namespace Vrumble
