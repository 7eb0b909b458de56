#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// The window class "OnetimeOfferView".
class IInstantOffer {
public:
    virtual ~IInstantOffer() = default;
    /// Takes the shop's instant offer, and logs that it is shown.
    virtual void AssignInstantOffer() = 0;
};

}  // namespace Vrumble
