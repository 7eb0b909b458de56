#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// The offers of the shop. There are none yet.
class OfferSettings {
public:
    /// Puts other offers in place of those that are over.
    static void CheckActualOfferId() {}
};

}  // namespace Vrumble
