#pragma once

#include <functional>

#include "economy/offers/Offer.h"

namespace Vrumble {

/// Hears whether a slot has an offer. Each of its callbacks may be empty.
struct OfferListener {
    std::function<void(const OfferPointer&)> onSuccess;
    std::function<void()> onFailure = {};

    void OnSuccess(const OfferPointer& offer) const {
        if (onSuccess) onSuccess(offer);
    }
    void OnFailure() const {
        if (onFailure) onFailure();
    }
};

}  // namespace Vrumble
