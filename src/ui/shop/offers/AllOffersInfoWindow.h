#pragma once

#include "economy/offers/Offer.h"
#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Engine {
class Button;
}  // namespace Engine

namespace Vrumble {

/// For developers: lists every offer, and opens any of them.
class AllOffersInfoWindow final : public NavigableWindow {
    DECLARE_TYPE(AllOffersInfoWindow)
public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }

protected:
    void OnStart() override;

private:
    void Open(const OfferPointer& offer);

    Handle<Button> button;  ///< the first row, which the others are copies of
};

}  // namespace Vrumble
