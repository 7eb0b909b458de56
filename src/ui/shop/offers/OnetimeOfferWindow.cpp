/*
 * Presents a single offer with its former price, asks before it closes, and adds a skin to what is
 * bought. OnCreate wires the buttons once, and OnAssign redraws prices and rewards for each offer.
 * Buying goes through the base's ProceedPurchase, which calls back into GainExtras.
 */
#include "ui/shop/offers/OnetimeOfferWindow.h"

#include <cmath>
#include <string>
#include <utility>

#include "economy/garage/Garage.h"
#include "economy/offers/Offer.h"
#include "economy/rewards/IBaseReward.h"
#include "economy/widgets/PriceIcon.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(OnetimeOfferWindow, BASES(OfferWindow) FIELDS(buyButton, closeButton, yesButton, noButton, originalPrice,
                                                          totalPrice, discountValue, rewardView, confirmWindow))

void OnetimeOfferWindow::OnCreate() {
    AddToThis(buyButton->Clicked().Add([this] { ProceedPurchase(); }));
    AddToThis(closeButton->Clicked().Add([this] { confirmWindow->SetActive(true); }));
    AddToThis(yesButton->Clicked().Add([this] { Hide(); }));
    AddToThis(noButton->Clicked().Add([this] { confirmWindow->SetActive(false); }));
    // The back key opens the question and, pressed again, takes it away; it doesn't hide the
    // window by itself.
    NavigationOverlay::CloseByBackKey(*this, [this] { confirmWindow->SetActive(!confirmWindow->IsActiveSelf()); });
}

void OnetimeOfferWindow::OnAssign() {
    Offer& offer = *Data();
    offer.OnShow();
    // Closing waits a frame because the event can come in the middle of ProceedPurchase, which
    // still uses the window. Whichever of the two closes second finds it closed already.
    offerWatches.Add(offer.Purchased().Add(
        [this] { AddToThis(Streams::NextFrame().Subscribe([this](Unit) { CloseAndDestroy(); })); }));
    totalPrice->ShowInfo(offer.Price().get());
    discountValue->SetText(DiscountText());
    // The former price is worked out backwards: 650 gold at a discount of 0.35 gives 650 / 0.65 =
    // 1000. A discount of 1 would divide by zero, so it leaves the text blank, as do prices not in
    // gold.
    const bool hasOriginal = offer.IsGoldPrice() && offer.Discount() < 1;
    originalPrice->SetText(hasOriginal ? std::to_string(std::lround(offer.GoldPriceAmount() / (1 - offer.Discount())))
                                       : "");
    ShowRewards();
}

void OnetimeOfferWindow::ShowRewards() {
    for (LabeledIcon* copy : std::exchange(copies, {})) DestroyNow(&copy->Owner());
    bool isFirst = true;
    // The first reward uses the template view itself, and each later one a new copy, so three
    // rewards need two copies.
    for (const auto& reward : Data()->GetSecondaryWealths()) {
        if (!std::exchange(isFirst, false))
            copies.push_back(Instantiate(*rewardView, rewardView->GetTransform().Parent()));
        (copies.empty() ? rewardView : copies.back())->Show(*reward);
    }
}

// Runs within the purchase's save batch. The skin isn't part of the list that is shown as gained.
void OnetimeOfferWindow::GainExtras() {
    Garage::ObtainSkin("Truckster", "USA");
}

void OnetimeOfferWindow::DisableCloseButton() {
    closeButton->Owner().SetActive(false);
}

}  // namespace Vrumble
