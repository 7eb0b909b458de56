/*
 * Draws one item of the shop as a tile and turns presses on it into events. `Init` stores the item
 * and colours the field, and the rest is filled in a frame later from the item's view data, price
 * and sale. A press is logged first, and then raises either the click or, with a sound, the
 * shortage event. The tile buys nothing itself: that is left to whoever listens.
 */
#include "ui/shop/columns/ShopItemView.h"

#include <algorithm>

#include "economy/widgets/PriceIcon.h"
#include "engine/base/NumberText.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/showables/IconOptions.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/windows/LOG_UIEVENT.h"

namespace Vrumble {

DEFINE_TYPE(ShopItemView,
            BASES(ClickableUIItem)
                FIELDS(infoLabel, icon, field, mainBackground, priceView, priceBackground, infoButton, extraLabelRoot,
                       extraLabelText, extraLabelImage, extraLabelVariants, oldInfoLabel, saleLabelObject,
                       saleBackground, saleInfo, oldPrice, tooDearSound) CALLS(OnClicked, OnInfoButtonClicked))

void ShopItemView::Init(ShopItem& value, Color fieldColor) {
    item = &value;
    // Without a reward the object keeps the name it has.
    if (value.Reward()) Owner().SetName(value.Reward()->Name());
    field->SetColor(fieldColor);
    Own(Streams::NextFrame().Subscribe([this](Unit) { Fill(); }));
}

void ShopItemView::Fill() {
    const ShopItem::ViewData& view = item->View();
    infoLabel->SetText(item->Info());
    infoLabel->SetColor(view.infoFontColor);
    oldInfoLabel->SetColor(view.infoFontColor);
    icon->SetSprite(item->GetIcon());
    IconOptions(view.IconSizeMultiplier(), ResizeMode::SetNativeFirst).Apply(*icon);
    priceView->ShowInfo(item->Price().get());
    priceBackground->SetColor(view.priceBackColor);
    infoButton->Owner().SetActive(view.HasPopupInfo());
    ShowBackground(view.backSprite);
    // Comes last, because a sale replaces the background set just above.
    item->HasSale() ? ShowSale() : ShowStatus();
}

void ShopItemView::ShowBackground(Sprite* sprite) {
    mainBackground->SetSprite(sprite);
    // Without a sprite the image is switched off, which leaves the plain field behind the icon.
    mainBackground->SetEnabled(sprite != nullptr);
}

void ShopItemView::ShowStatus() {
    // The first variant with the item's status wins, and a status that has no variant hides the
    // label.
    const auto variant =
        std::ranges::find(extraLabelVariants, item->View().label, &ShopItem::ViewData::StatusData::status);
    extraLabelRoot->SetActive(variant != extraLabelVariants.end());
    if (variant == extraLabelVariants.end()) return;
    extraLabelText->SetText(variant->text);
    extraLabelImage->SetColor(variant->color);
}

void ShopItemView::ShowSale() {
    saleLabelObject->SetActive(true);
    saleInfo->SetText(item->SaleInfo()->Info());
    ShowBackground(saleBackground);
    // An old price is shown if there is one, and only otherwise the old amount.
    if (item->OldPrice()) {
        oldPrice->Owner().SetActive(true);
        oldPrice->ShowInfo(item->OldPrice().get());
    } else if (const auto amount = ShopItemExtensions::AmountOf(item); amount && item->Multiplier() > 0) {
        oldInfoLabel->Owner().SetActive(true);
        // Works back to the amount before the sale: 300 at a multiplier of 1.5 shows 200. The
        // check above keeps out a division by zero.
        oldInfoLabel->SetText(ToText(float(*amount) / item->Multiplier()));
    }
}

void ShopItemView::OnClicked() {
    LOG_UIEVENT::CLICK(item->PriceId(), "shop_product");
    // Asked at the press and not when the tile is filled, so money gained or spent since then
    // counts.
    if (item->CanBePaid()) return InvokeClicked();
    tooDearSound.Play();
    didNotEnough.Raise();
}

void ShopItemView::OnInfoButtonClicked() {
    LOG_UIEVENT::CLICK(item->PriceId(), "shop_product");
    infoClicked.Raise();
}

}  // namespace Vrumble
