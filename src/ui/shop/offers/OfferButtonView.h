#pragma once

#include "economy/offers/Offer.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "engine/time/DateTime.h"
#include "ui/framework/views/View.h"

namespace Vrumble {

class ClickableLabelView;
class OfferWindow;

/// The menu's button for the offer of one slot. It goes when the offer is bought or over.
class OfferButtonView final : public View<OfferPointer> {
    DECLARE_TYPE(OfferButtonView)
public:
    /// Counts down to that date, or doesn't for one without any ticks.
    void SetDueDate(DateTime date);
    DateTime DueDate() const { return dueDate; }
    /// Opens the offer's window, if there is an offer that can be had. Returns whether it is shown.
    bool TryRevealOffer(bool isUnasked = false);

protected:
    void OnAssign(const OfferPointer& offer) override;

private:
    void StartWindowTimer();

    Handle<ClickableLabelView> _clickableLabel;
    Handle<OfferWindow> _offerWindow;
    DateTime dueDate;
    DisposableSet offerWatches;
};

}  // namespace Vrumble
