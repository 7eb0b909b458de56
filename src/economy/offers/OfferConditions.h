#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// What has happened since the start of the program that calls for an offer.
struct OfferConditions {
    /// The player has crashed for the first time. No other window may come before that offer.
    inline static bool ShouldShow_AfterCrashOffer = false;
};

}  // namespace Vrumble
