#pragma once

#include <vector>

#include "core/sound/SoundActivator.h"
#include "economy/shop/ShopItem.h"
#include "engine/events/Event.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/lists/BaseUIItem.h"
#include "ui/shop/hub/ShopItemPopup.h"

namespace Engine {
class Button;
class Graphic;
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class PriceIcon;
class TextGUI;

/// The tile of one item of the shop.
class ShopItemView final : public ClickableUIItem {
    DECLARE_TYPE(ShopItemView)
public:
    /// The tile is filled in the next frame.
    void Init(ShopItem& value, Color fieldColor);
    ShopItem* Item() const { return item; }
    ShopItemPopup& Popup() { return popup; }
    /// Null until the popup has been shown.
    DialogWindow* PopupInfoView() const { return popup.View(); }

    /// Raises `Clicked` when the player has the money, else `DidNotEnough`.
    void OnClicked();
    void OnInfoButtonClicked();
    Event<>& DidNotEnough() { return didNotEnough; }
    Event<>& InfoClicked() { return infoClicked; }

private:
    void Fill();
    void ShowStatus();
    void ShowSale();
    void ShowBackground(Sprite* sprite);

    Handle<TextGUI> infoLabel;
    Handle<SpriteImage> icon;
    Handle<Graphic> field;
    Handle<SpriteImage> mainBackground;  ///< on the field, behind the icon
    Handle<PriceIcon> priceView;
    Handle<Graphic> priceBackground;
    Handle<Button> infoButton;
    Handle<SceneObject> extraLabelRoot;
    Handle<TextGUI> extraLabelText;
    Handle<Graphic> extraLabelImage;
    std::vector<ShopItem::ViewData::StatusData> extraLabelVariants;
    Handle<TextGUI> oldInfoLabel;  ///< the amount without the sale
    Handle<SceneObject> saleLabelObject;
    Handle<Sprite> saleBackground;
    Handle<TextGUI> saleInfo;
    Handle<PriceIcon> oldPrice;
    SoundActivator tooDearSound{"locked"};

    ShopItem* item = nullptr;
    ShopItemPopup popup;
    Event<> didNotEnough;
    Event<> infoClicked;
};

}  // namespace Vrumble
