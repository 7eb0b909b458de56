#pragma once

#include "economy/offers/Offer.h"
#include "engine/assets/Asset.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class ClickableLabelView;
class NavigableWindow;

/// An offer as a designer writes it.
class ScriptableOffer final : public Asset {
    DECLARE_TYPE(ScriptableOffer)
public:
    Offer& TakeOffer() { return offer; }
    bool ContainsSameOffer(const Offer& other) const { return offer == other; }

    Offer offer;
    Handle<NavigableWindow> customWindow;    ///< the template of an offer window; none for the usual one
    Handle<ClickableLabelView> customLabel;  ///< none for its category's
};

}  // namespace Vrumble
