#pragma once

#include <functional>
#include <map>
#include <string>

#include "core/lifetime/DisposableBehaviour.h"
#include "economy/prices/PurchaseResult.h"
#include "economy/shop/ShopItemRequest.h"
#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ui/framework/views/IView.h"
#include "ui/shop/hub/ShopItemPopup.h"

namespace Vrumble {

class ConfirmWindow;
class IMoneyPrice;
class IPrice;
class NotEnoughWindow;
class PurchaseResult;
class PurchaseResultView;
class ShopCategoryWindow;
class ShopCounter;
class ShopItem;
class ShopItemWindow;
class ShopWindow;
class WealthType;

/// The hub of a scene's purchases: it asks before paying, tells how it went, and proposes a pack to a player who is
/// short of money.
class ShoppingProvider final : public DisposableBehaviour {
    DECLARE_TYPE(ShoppingProvider)
public:
    using Answer = std::function<void()>;

    /// The one created last; null when that is gone.
    static ShoppingProvider* Instance();

    /// Any window calls this for a price that the player can't pay.
    static void OnNotEnoughMoney(const IMoneyPrice& price) { NotEnoughMoney().Raise(price); }
    static Event<const IMoneyPrice&>& NotEnoughMoney();
    /// Offers raise this for a price in gold that the player can't pay, with a word for where that was.
    static Event<const IPrice&, std::string>& InsufficientGoldRecieved();

    void OnPurchaseItemClicked(ShopItem& item, PurchaseResultHandler onResult, bool needConfirmation);

    // What these show ends when the sender hides. The sender may be null.
    void OnConfirmRequested(IView<>* sender, const ShopItem& item, Answer onApply, Answer onRefuse);
    void OnNotEnoughtCurrency(IView<>* sender, const ShopItem& item);
    void OnPurchaseResultReceived(IView<>* sender, const PurchaseResult& result);

    void OnItemRequested(const ShopItemRequest& request);
    void ShowShopItemPopupInfo(ShopItem& item);
    void OnWealthTypeClicked(const WealthType* type);
    void OnRefuelButtonClicked();

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    bool HasShop() const;
    void Serve(ShopCounter& counter);
    /// Takes the place of the tie that was in `tie`.
    void Tie(Disposable& tie, IView<>* sender, Answer onHidden);

    Handle<ShopItemWindow> shopItemWindow;  ///< may be missing
    Handle<ConfirmWindow> confirmWindow;
    Handle<PurchaseResultView> purchaseResultView;
    Handle<NotEnoughWindow> notEnoughWindow;
    Handle<ShopWindow> shopWindow;                  ///< may be missing
    Handle<ShopCategoryWindow> shopCategoryWindow;  ///< serves while there is no shop; may be missing
    bool sellsFuel = true;                          ///< otherwise the scene itself answers the refuel button

    std::map<const ShopItem*, ShopItemPopup> itemPopupInfos;
    Disposable confirmTie;
    Disposable shortageTie;
    Disposable resultTie;
};

}  // namespace Vrumble
