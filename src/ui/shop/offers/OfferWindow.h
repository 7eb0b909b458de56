#pragma once

#include <string>

#include "core/localization/LocalizableString.h"
#include "core/sound/SoundActivator.h"
#include "economy/offers/Offer.h"
#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/texts/TimerView.h"
#include "ui/framework/views/IView.h"

namespace Engine {
class Transform;
}  // namespace Engine

namespace Vrumble {

/// Base of the windows that sell one offer.
class OfferWindow : public NavigableWindow, public IView<OfferPointer> {
    DECLARE_TYPE(OfferWindow)
public:
    /// A hidden copy of the template. Null, with an error in the console, when that is no offer window.
    static OfferWindow* Create(const NavigableWindow* source, Transform* parent);

    const OfferPointer& Data() const override { return data; }
    /// Hides the window instead when the offer isn't available.
    void Assign(OfferPointer offer) override;
    bool IsPurchased() const { return data && data->IsPurchased(); }
    void CloseAndDestroy();
    /// Makes it a part of another window, which the player can't close.
    virtual void DisableCloseButton() = 0;
    void LogOfferEventAfterCurrencyInit() const;

    /// Null in a window without a countdown.
    UI::TimerView* Timer() const { return timer; }
    /// Lets the window count down to the end of the first slot, from `Assign` on.
    void SetShouldInitTimer(bool value) { shouldInitTimer = value; }

    /// Raised by `CloseAndDestroy`.
    Event<>& onDestroy() { return destroyed; }
    /// Raised when it hides with an offer, bought or not.
    Event<>& Canceled() { return canceled; }

protected:
    OfferWindow() = default;

    void OnHide() override;
    virtual void OnAssign() = 0;
    /// Saved together with the price and the offer's own rewards.
    virtual void GainExtras() {}

    /// Pays, hands over, shows the rewards and closes the window. False when it couldn't be paid; the shop then
    /// proposes the gold that is missing.
    bool ProceedPurchase();
    /// "35%"
    std::string DiscountText() const;

    Handle<UI::TimerView> timer;
    bool shouldInitTimer = false;
    DisposableSet offerWatches;  ///< end with the next `Assign`

private:
    void RedirectToShop() const;

    SoundActivator onPurchaseSound{"purchase"};
    SoundActivator onFailureSound{"locked"};
    LocalizableString messageThanks{"messages.purchase_thanks"};

    OfferPointer data;
    Event<> destroyed;
    Event<> canceled;
    bool isClosed = false;
};

}  // namespace Vrumble
