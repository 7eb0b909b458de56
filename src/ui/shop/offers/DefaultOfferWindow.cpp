/*
 * Presents one offer and starts its purchase. OnAssign fills the labels, picture, price and
 * rewards from the offer and watches it, so that the timer on the menu button stops once the offer
 * is bought or no longer available. A press on the purchase button goes either straight to
 * ProceedPurchase or through a confirmation window, which is made on first use and then kept. When
 * the offer's time runs out, the window destroys itself.
 */
#include "ui/shop/offers/DefaultOfferWindow.h"

#include <string>
#include <vector>

#include "app/profile/Profile.h"
#include "core/base/WhileAlive.h"
#include "core/localization/Localizer.h"
#include "core/values/StringExtensions.h"
#include "economy/garage/Garage.h"
#include "economy/offers/Offer.h"
#include "economy/rewards/IBaseReward.h"
#include "economy/widgets/PriceIcon.h"
#include "economy/widgets/WealthBar.h"
#include "engine/events/Disposable.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/framework/navigation/NavInputHandler.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/shop/hub/ConfirmWindow.h"

namespace Vrumble {

DEFINE_TYPE(DefaultOfferWindow,
            BASES(OfferWindow) FIELDS(closeButton, backdrop, field, titleLabel, descriptionLabel, mainRewardInfo,
                                      discountLabel, goldPrice, bigIcon, rewardsBar, purchaseButton, confirmWindow))

void DefaultOfferWindow::OnCreate() {
    // Stays hidden until InitTimer has a due time to give it, so a window that isn't asked for a
    // timer shows none.
    if (timer) timer->Owner().SetActive(false);
    AddToThis(purchaseButton->Clicked().Add([this] { OnPurchaseClicked(); }));
    AddToThis(closeButton->Clicked().Add([this] { Hide(); }));
    AddToThis(NavInputHandler::ObserveBackCommandFirst().Subscribe([this](Unit) {
        // Reacts only while this window is the current one and nothing blocks navigation. Hiding
        // waits for the next frame, so the window is still in place while the present back command
        // is handled.
        if (Current() == this && !NavigationOverlay::CheckHasBlockers())
            AddToThis(Streams::NextFrame().Subscribe([this](Unit) { Hide(); }));
    }));
}

void DefaultOfferWindow::OnAssign() {
    Offer& offer = *Data();
    offerWatches.Add(offer.Purchased().Add([this] { StopButtonTimer(); }));
    offerWatches.Add(offer.BecameUnavailable().Add([this] { StopButtonTimer(); }));
    offer.OnShow();

    ShowTexts(offer);
    if (bigIcon) bigIcon->SetSprite(offer.Picture());
    if (field && offer.Category()) field->SetColor(offer.Category()->FieldColor());
    goldPrice->Owner().SetActive(offer.IsGoldPrice());
    goldPrice->ShowInfo(offer.GetGoldPrice().get());
    discountLabel->SetText(DiscountText());
    ShowRewards();
    // Blueprints that no car can use any more are paid in bucks.
    offerWatches.Add(Garage::Changed().Subscribe([this] { ShowRewards(); }));
    if (shouldInitTimer) InitTimer(Profile::Session().actualOffer.DueTime());
}

void DefaultOfferWindow::ShowRewards() {
    // The list is kept in a local because showables holds bare pointers to its rewards; it has to
    // outlive the call to Display.
    const BaseRewardList others = Data()->GetSecondaryWealths();
    std::vector<const IShowable*> showables;
    for (const auto& reward : others) showables.push_back(reward.get());
    rewardsBar->Display(showables);
}

void DefaultOfferWindow::ShowTexts(const Offer& offer) {
    // An empty title or description leaves the label with the text it already has.
    if (const std::string title = offer.Title(); !title.empty()) titleLabel->SetText(title);
    if (const std::string description = offer.Description(); !description.empty())
        descriptionLabel->SetText(description);
    // Judged by the label's text and not by the offer's: a label with a text of its own stays
    // visible even if the offer brings no description.
    descriptionLabel->Owner().SetActive(IsValueValid(descriptionLabel->GetText()));
    if (offer.HasUniqueReward()) {
        mainRewardInfo->SetText(offer.UniqueReward()->Type()->GetDetailDescription() + " " +
                                Localizer::GetLocalized("offers_v1.and_resources"));
    } else {
        mainRewardInfo->SetText(offer.Info());
    }
}

void DefaultOfferWindow::InitTimer(DateTime dueTime) {
    if (!timer) return;
    timer->Owner().SetActive(true);
    // The button's timer is stopped first, while the window and its tie to the button still exist.
    timer->Init(dueTime, [this] {
        StopButtonTimer();
        CloseAndDestroy();
    });
}

// The button can be tied at any time, apart from OnAssign, so it gets its due time here.
void DefaultOfferWindow::SetAssotiatedButton(MenuButtonBase* value) {
    OfferWindow::SetAssotiatedButton(value);
    if (value) value->SetTimer(Profile::Session().actualOffer.DueTime());
}

void DefaultOfferWindow::StopButtonTimer() {
    if (MenuButtonBase* button = AssotiatedButton()) button->StopTimer();
}

void DefaultOfferWindow::DisableCloseButton() {
    closeButton->Owner().SetActive(false);
    if (backdrop) backdrop->SetEnabled(false);
}

void DefaultOfferWindow::OnPurchaseClicked() {
    if (!Data()) return;
    // Only a price in gold that the player can pay leads to the question. Other prices, and gold
    // that the player lacks, go straight to ProceedPurchase.
    const auto price = Data()->IsGoldPrice() ? Data()->GetPrice() : nullptr;
    if (price && price->IsSufficientFunds()) {
        AskToConfirm();
    } else {
        ProceedPurchase();
    }
}

void DefaultOfferWindow::AskToConfirm() {
    if (!confirmWindow) {
        // The question doesn't become a child of this window, which may be a small part of the shop.
        confirmWindow = LoadAndCreate<ConfirmWindow>(Canvas::Of(GetTransform())->Root().GetTransform());
        // Under the root canvas the question wouldn't go away together with this window, so its
        // destruction is tied to this window here.
        AddToThis(Disposable([made = Handle<SceneObject>(&confirmWindow->Owner())] { Destroy(made); }));
    }
    // Nothing is to be done on a refusal, hence the null. The acceptance does nothing if this
    // window has gone in the meantime.
    confirmWindow->InitAndShow(*Data(), WhileAlive(*this, [this] { ProceedPurchase(); }), nullptr,
                               titleLabel->GetText());
}

void DefaultOfferWindow::OnHide() {
    // An open question must not outlast the offer it asks about, so hiding the window withdraws
    // it.
    if (confirmWindow) confirmWindow->Cancel();
    OfferWindow::OnHide();
}

}  // namespace Vrumble
