/*
 * Connects the shop's windows, which don't know each other. Events from counters, from the item
 * window and from elsewhere in the game arrive here and open the question, shortage or result
 * window. Where a usable shop exists, requests for items and currencies go to it; otherwise a
 * popup or the category window serves them. A window opened for a counter is tied to that counter
 * and closes with it.
 */
#include "ui/shop/hub/ShoppingProvider.h"

#include <utility>

#include "economy/kinds/WealthType.h"
#include "economy/prices/IPrice.h"
#include "economy/prices/Purchase.h"
#include "economy/shop/ShopCatalog.h"
#include "economy/shop/ShopCategory.h"
#include "economy/shop/ShopItem.h"
#include "economy/widgets/ClickableWealth.h"
#include "engine/base/FirstUse.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/shop/columns/ShopCategoryWindow.h"
#include "ui/shop/columns/ShopWindow.h"
#include "ui/shop/hub/ConfirmWindow.h"
#include "ui/shop/hub/NotEnoughWindow.h"
#include "ui/shop/hub/PurchaseResultView.h"
#include "ui/shop/hub/ShopCounter.h"
#include "ui/shop/hub/ShopItemWindow.h"
#include "ui/widgets/FuelPresentor.h"

namespace Vrumble {

DEFINE_TYPE(ShoppingProvider,
            BASES(DisposableBehaviour) FIELDS(shopItemWindow, confirmWindow, purchaseResultView, notEnoughWindow,
                                              shopWindow, shopCategoryWindow, sellsFuel))

namespace {

Handle<ShoppingProvider> shoppingInstance;

}  // namespace

ShoppingProvider* ShoppingProvider::Instance() {
    return shoppingInstance;
}

// These two events are static, so they can be raised and listened to without an instance at hand.
Event<const IMoneyPrice&>& ShoppingProvider::NotEnoughMoney() {
    static FirstUse<Event<const IMoneyPrice&>> shortage;
    return shortage;
}

Event<const IPrice&, std::string>& ShoppingProvider::InsufficientGoldRecieved() {
    static FirstUse<Event<const IPrice&, std::string>> shortage;
    return shortage;
}

void ShoppingProvider::OnCreate() {
    shoppingInstance = this;
    // The item window and the shortage window work as a pair: once the first is set,
    // notEnoughWindow is used without a check.
    if (!shopItemWindow) return;
    AddToThis(shopItemWindow->DidNotEnough().Subscribe(
        [this] { notEnoughWindow->OnNotEnoughResources(*shopItemWindow->Data()); }));
    // No question is asked, because the item window has just compared the price on screen with the
    // current one.
    AddToThis(shopItemWindow->BuyButtonClicked().Subscribe(
        [this] { OnPurchaseItemClicked(*shopItemWindow->Data(), nullptr, false); }));
    // This closes a loop: a shortage finds a pack, the item window proposes it, and if the player
    // can't afford that either, DidNotEnough leads back to notEnoughWindow.
    AddToThis(notEnoughWindow->RelevantItemFound().Subscribe([this](ShopItem* item) { shopItemWindow->Show(*item); }));
}

void ShoppingProvider::OnStart() {
    AddToThis(InsufficientGoldRecieved().Subscribe(
        [this](const IPrice&, const std::string&) { notEnoughWindow->OnTriedToSpendTooMuchGold(); }));
    AddToThis(NotEnoughMoney().Subscribe(
        [this](const IMoneyPrice& price) { notEnoughWindow->OnNotEnoughResources(&price); }));
    AddToThis(
        Purchase::ItemRequested().Subscribe([this](const ShopItemRequest& request) { OnItemRequested(request); }));
    AddToThis(
        ClickableWealth::WealthClicked().Subscribe([this](const WealthType* type) { OnWealthTypeClicked(type); }));
    if (sellsFuel) AddToThis(FuelPresentor::RefuelButtonClicked().Subscribe([this] { OnRefuelButtonClicked(); }));
    // Asked once for the subscriptions, so the shop has to be available and active by now for its
    // events to be heard. The request handlers below ask again each time.
    if (HasShop()) Serve(*shopWindow);
    if (shopCategoryWindow) Serve(*shopCategoryWindow);
}

bool ShoppingProvider::HasShop() const {
    return shopWindow && shopWindow->IsAvailable() && shopWindow->IsActive();
}

// The counter itself is passed on as the sender, so whatever opens on its behalf can be closed
// when it hides.
void ShoppingProvider::Serve(ShopCounter& counter) {
    AddToThis(counter.ConfirmRequested().Subscribe([this, &counter](ShopItem* item, Answer onApply, Answer onRefuse) {
        OnConfirmRequested(&counter, *item, std::move(onApply), std::move(onRefuse));
    }));
    AddToThis(counter.NotEnoughtCurrency().Subscribe(
        [this, &counter](ShopItem* item) { OnNotEnoughtCurrency(&counter, *item); }));
    AddToThis(counter.PurchaseResultReceived().Subscribe(
        [this, &counter](const PurchaseResult& result) { OnPurchaseResultReceived(&counter, result); }));
}

void ShoppingProvider::OnPurchaseItemClicked(ShopItem& item, PurchaseResultHandler onResult, bool needConfirmation) {
    // The view is captured instead of `this`, so the result can arrive after this object is gone.
    // The caller hears it before the message opens.
    const auto handler = [view = purchaseResultView, onResult = std::move(onResult)](const PurchaseResult& result) {
        if (onResult) onResult(result);
        if (view) view->ShowResult(result);
    };
    // Capturing by reference works because Sell runs the question before it returns. With no
    // sender, the question isn't tied to any window.
    const ShopCounter::Question ask = [&](Answer onApply, Answer onRefuse) {
        OnConfirmRequested(nullptr, item, std::move(onApply), std::move(onRefuse));
    };
    ShopCounter::Sell(item, handler, needConfirmation ? ask : nullptr);
}

// Runs onHidden once, when the sender hides. Each kind of window has its own tie, and a new one
// replaces the old, so a counter that asked earlier can't close a window now shown for another.
// Without a sender the old tie is still dropped.
void ShoppingProvider::Tie(Disposable& tie, IView<>* sender, Answer onHidden) {
    tie.Dispose();
    if (!sender) return;
    tie = Own(ViewExtensions::Hided_AddSingleTimeListener(*sender, [this, onHidden = std::move(onHidden)] {
        // Windows may also hide because the scene is unloading, and the others may be gone by
        // then.
        if (GetScene()->IsLoaded()) onHidden();
    }));
}

void ShoppingProvider::OnConfirmRequested(IView<>* sender, const ShopItem& item, Answer onApply, Answer onRefuse) {
    confirmWindow->InitAndShow(item, std::move(onApply), std::move(onRefuse));
    confirmWindow->GetTransform().SetAsLastSibling();
    // Cancel, not a plain hide: it refuses the question, so the waiting purchase handler gets its
    // Cancelled result.
    Tie(confirmTie, sender, [this] { confirmWindow->Cancel(); });
}

void ShoppingProvider::OnNotEnoughtCurrency(IView<>* sender, const ShopItem& item) {
    Tie(shortageTie, sender, [this] {
        // The shortage may have led to a pack in the item window, and then this window was never
        // opened.
        if (notEnoughWindow->IsShowing()) notEnoughWindow->Hide();
    });
    notEnoughWindow->OnNotEnoughResources(item);
}

void ShoppingProvider::OnPurchaseResultReceived(IView<>* sender, const PurchaseResult& result) {
    Tie(resultTie, sender, [this] {
        if (purchaseResultView->IsShowing()) purchaseResultView->Hide();
    });
    purchaseResultView->ShowResult(result);
}

void ShoppingProvider::OnItemRequested(const ShopItemRequest& request) {
    // The shop takes the whole request. Without one, the item is shown only if the catalogue has
    // it and the request wants something to open.
    if (HasShop()) return shopWindow->OnItemRequested(request);
    ShopItem* item = request.CompleteFromCatalog();
    if (item && request.AutoShowShop) ShowShopItemPopupInfo(*item);
}

void ShoppingProvider::ShowShopItemPopupInfo(ShopItem& item) {
    if (!item.View().HasPopupInfo()) return;
    // Each item has its own popup, so its loaded dialog is kept for the next time. The load's
    // callback holds the popup's address, so entries must not move while the map grows.
    itemPopupInfos[&item].Show(*this, item,
                               {.buy = [this, &item](bool ask) { OnPurchaseItemClicked(item, nullptr, ask); },
                                .lacksMoney = [this, &item] { notEnoughWindow->OnNotEnoughResources(item); },
                                .leave = [] {}});
}

void ShoppingProvider::OnWealthTypeClicked(const WealthType* type) {
    if (HasShop()) return shopWindow->OnWealthTypeClicked(type);
    // Without a shop, a null type or one that no category sells opens nothing.
    ShopCategory* category = type ? ShopCatalog::GetCategoryWith(*type) : nullptr;
    if (category && shopCategoryWindow) shopCategoryWindow->Show(*category);
}

void ShoppingProvider::OnRefuelButtonClicked() {
    // A press on the refuel button counts as a press on the fuel counter, so both lead to the same
    // place.
    OnWealthTypeClicked(&WealthType::Stuff::Fuel);
}

}  // namespace Vrumble
