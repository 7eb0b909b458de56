#pragma once

namespace Vrumble {

/// Tells nobody which adverts the player has seen.
class AdsTracking {
public:
    static void SendRequest() {}
};

}  // namespace Vrumble
