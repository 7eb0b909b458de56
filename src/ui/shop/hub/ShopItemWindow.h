#pragma once

#include <string>

#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ui/shop/hub/ShopPopupWindow.h"

namespace Engine {
class Button;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class PriceIcon;
class ShopItem;
class TextGUI;

/// Proposes one item of the shop. It pays nothing itself. When a sale has ended meanwhile, a press on Buy only shows
/// the new price.
class ShopItemWindow final : public ShopPopupWindow {
    DECLARE_TYPE(ShopItemWindow)
public:
    void Show(ShopItem& item);
    /// The item shown last; null before that.
    ShopItem* Data() const { return data; }

    /// The player wants the item and has the money. The window is hidden by then.
    Event<>& BuyButtonClicked() { return buyButtonClicked; }
    /// The player wants the item and lacks the money.
    Event<>& DidNotEnough() { return didNotEnough; }

protected:
    void OnCreate() override;

private:
    void ShowPrice();
    void Buy();

    Handle<TextGUI> infoLabel;
    Handle<SpriteImage> icon;
    Handle<PriceIcon> priceView;
    Handle<Button> close;
    Handle<Button> buy;

    ShopItem* data = nullptr;
    std::string shownPrice;
    Event<> buyButtonClicked;
    Event<> didNotEnough;
};

}  // namespace Vrumble
