/*
 * Shows an item with its price and, on Buy, tells listeners whether the player can pay. The item
 * stays set after the window hides, because listeners read it through Data() when the event comes.
 */
#include "ui/shop/hub/ShopItemWindow.h"

#include "core/base/WhileAlive.h"
#include "economy/shop/ShopItem.h"
#include "economy/widgets/PriceIcon.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(ShopItemWindow, BASES(ShopPopupWindow) FIELDS(infoLabel, icon, priceView, close, buy))

void ShopItemWindow::OnCreate() {
    AddToThis(close->Clicked().Add([this] { Hide(); }));
    NavigationOverlay::CloseByBackKey(*this, [this] { Hide(); });
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(buy, WhileAlive(*this, &ShopItemWindow::Buy)));
}

void ShopItemWindow::Show(ShopItem& item) {
    ShowWithHighestPriority();
    data = &item;
    infoLabel->SetText(item.Info());
    infoLabel->SetColor(item.View().infoFontColor);
    icon->SetSprite(item.GetIcon());
    ShowPrice();
}

void ShopItemWindow::ShowPrice() {
    // Kept so that Buy can tell whether the price on screen still holds.
    shownPrice = data->PriceText();
    priceView->ShowInfo(data->Price().get());
}

void ShopItemWindow::Buy() {
    if (!IsShowing() || !data) return;
    // The new text is remembered along with the new price, so the next press goes through if
    // nothing has changed again.
    if (data->PriceText() != shownPrice) return ShowPrice();
    Hide();
    (data->CanBePaid() ? buyButtonClicked : didNotEnough).Raise();
}

}  // namespace Vrumble
