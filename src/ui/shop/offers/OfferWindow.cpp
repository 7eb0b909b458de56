/*
 * Runs the sale of one offer, from checking that it is available to paying, handing over and
 * closing. Assign stores the offer and lets the derived window draw it through OnAssign; the
 * derived window's buy button leads to ProceedPurchase. A paid purchase ends in CloseAndDestroy,
 * while a lack of gold leaves the window open and raises a request to the shop.
 */
#include "ui/shop/offers/OfferWindow.h"

#include <optional>
#include <utility>

#include "app/analytics/EventParams.h"
#include "app/analytics/Events.h"
#include "app/analytics/PurchasesLog.h"
#include "core/commands/GlobalCommands.h"
#include "core/storage/SaveBatch.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardProcessingHelper.h"
#include "economy/prices/Purchase.h"
#include "economy/prices/PurchaseResult.h"
#include "economy/rewards/IReward.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/shop/hub/ShoppingProvider.h"

namespace Vrumble {

DEFINE_TYPE(OfferWindow, BASES(NavigableWindow) FIELDS(timer, onPurchaseSound, onFailureSound, messageThanks))

OfferWindow* OfferWindow::Create(const NavigableWindow* source, Transform* parent) {
    // The cast also yields null for a null source, so both cases end in the error below.
    if (const auto* original = dynamic_cast<const OfferWindow*>(source)) return Instantiate(*original, parent);
    Console::Error("the offer's template is no offer window");
    return nullptr;
}

void OfferWindow::Assign(OfferPointer offer) {
    // Ends the old watches even when the new offer is then turned away. In that case OnAssign
    // isn't called and data keeps its former value.
    offerWatches.Clear();
    if (!offer) return Console::Exception(MissingArgumentError("offer"));
    offer->Init();
    if (!offer->IsAvailable()) return Hide();
    data = std::move(offer);
    OnAssign();
}

void OfferWindow::OnHide() {
    // The check on the scene keeps its unloading from counting as a cancelled offer.
    if (data && GetScene()->IsLoaded()) canceled.Raise();
}

void OfferWindow::CloseAndDestroy() {
    // The flag is set before Hide, whose listeners may call this again; a second call then does
    // nothing. The destroyed event is raised while the window still exists.
    if (std::exchange(isClosed, true)) return;
    Hide();
    destroyed.Raise();
    Destroy(&Owner());
}

bool OfferWindow::ProceedPurchase() {
    // An own reference keeps the offer alive even if a listener assigns another one during the
    // purchase.
    const OfferPointer offer = data;
    // Empty means not paid, which differs from a purchase that succeeded with an empty list of
    // rewards.
    std::optional<ShowableRewardList> gained;
    bool lacksGold = false;
    if (offer) {
        // The batch spans payment, rewards and extras, so they are saved together. The callback
        // writes to locals by reference and is valid only while this block runs.
        const SaveBatch batch;
        Purchase::Provide(*offer, [&](const PurchaseResult& result) {
            lacksGold = result.IsInsufficientFunds();
            if (!result.IsSuccess()) return;
            gained = offer->OnPurchase();
            GainExtras();
        });
    }
    (gained ? onPurchaseSound : onFailureSound).Play();
    if (lacksGold) RedirectToShop();
    if (!gained) return false;
    // OnPurchase has handed the rewards over by now, so this just displays them.
    RewardProcessingHelper::ShowRewards_AlreadyProcessed(std::move(*gained), WindowName(), RewardGainPolicy::Manually);
    CloseAndDestroy();
    if (GlobalCommands::ShowDialog().HasExecutor()) GlobalCommands::ShowDialog().Execute(messageThanks);
    return true;
}

void OfferWindow::RedirectToShop() const {
    const auto price = data->GetGoldPrice();
    PurchasesLog().AddText(Format("Tried to spend {0} gold, but it's too much; redirecting to shop", price->Amount()));
    ShoppingProvider::InsufficientGoldRecieved().Raise(*price, "offer_gold");
}

std::string OfferWindow::DiscountText() const {
    return Format("{0:N0}%", data->Discount() * 100);
}

void OfferWindow::LogOfferEventAfterCurrencyInit() const {
    if (!data) return Console::Error("INVALID OFFER!");
    EventParams event = EVENT::UI::SHOW(WindowName(), GetScene()->Name());
    event.Type("OFFER").Param("purchase_id", data->StoreId());
    event.TotCrashes();
    if (data->IsGoldPrice()) event.Param("gold_price", data->GoldPriceAmount());
    event.Log();
    PurchasesLog().AddText("showed offer " + data->StoreId() + (data->IsGoldPrice() ? " with gold price" : ""));
}

}  // namespace Vrumble
