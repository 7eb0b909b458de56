/*
 * Listens for a shortage of gold, looks up a pack that covers it and proposes that pack in a
 * window. The window is loaded on the first need and reused afterwards. Propose connects its
 * buttons once: one leads to the purchase, the other reports that money is lacking for the pack
 * itself.
 */
#include "ui/shop/hub/ShopCreateService.h"

#include <functional>
#include <string>
#include <utility>

#include "core/assets/AddressableHelper.h"
#include "core/base/WhileAlive.h"
#include "economy/prices/IPrice.h"
#include "economy/prices/Purchase.h"
#include "economy/prices/PurchaseResult.h"
#include "economy/shop/ShopCatalog.h"
#include "economy/shop/ShopItem.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "ui/shop/hub/ShopItemWindow.h"
#include "ui/shop/hub/ShoppingProvider.h"

namespace Vrumble {

DEFINE_TYPE(ShopCreateService, BASES(Component) FIELDS(shopItemWindowReference, shopItemWindow, purchaseSound))

void ShopCreateService::OnCreate() {
    Own(ShoppingProvider::InsufficientGoldRecieved().Subscribe(
        [this](const IPrice& price, const std::string&) { OnInsufficientGold(price); }));
}

void ShopCreateService::OnInsufficientGold(const IPrice& price) {
    GetTransform().SetAsLastSibling();
    ShopItem* item = ShopCatalog::GetShopItemIfNotEnoughCurrency(&price);
    if (!item) return;
    if (shopItemWindow) return Propose(*item);
    // The load may end after this component is gone, and then the callback must not touch it.
    const std::function<void(SceneObject*)> onLoaded = WhileAlive(*this, [this, item](SceneObject* source) {
        const ShopItemWindow* original = source ? source->Get<ShopItemWindow>() : nullptr;
        // When the load fails, nothing is proposed; the next shortage tries again.
        if (!original) return;
        // Two shortages can each start a load before either ends. The first to finish makes the
        // window, and the second only puts its own pack into it.
        if (!shopItemWindow) shopItemWindow = Instantiate(*original, &GetTransform());
        Propose(*item);
    });
    AddressableHelper::LoadAssetAsync(shopItemWindowReference, onLoaded);
}

void ShopCreateService::Propose(ShopItem& item) {
    // Subscribing on each proposal would make one press buy the pack several times. It is done
    // here and not after loading because the window may have been set from the start.
    if (!std::exchange(initialized, true)) {
        Own(shopItemWindow->BuyButtonClicked().Subscribe([this] {
            // Data() is read at the press, so this one subscription serves whichever pack is shown
            // by then.
            Purchase::Provide(*shopItemWindow->Data(), [this](const PurchaseResult& result) {
                if (result.IsSuccess()) purchaseSound.Play();
            });
        }));
        Own(shopItemWindow->DidNotEnough().Subscribe([this] {
            const auto* price = dynamic_cast<const IMoneyPrice*>(shopItemWindow->Data()->Price().get());
            if (price) ShoppingProvider::OnNotEnoughMoney(*price);
        }));
    }
    shopItemWindow->Show(item);
}

}  // namespace Vrumble
