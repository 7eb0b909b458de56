/*
 * Answers a shortage with a pack from the catalogue or with a message. A pack goes out through the
 * event and this window stays closed; otherwise a money price opens the dialog with the text for
 * its currency. The gold notice skips the search and closes after a timer.
 */
#include "ui/shop/hub/NotEnoughWindow.h"

#include "economy/kinds/WealthType.h"
#include "economy/prices/IPrice.h"
#include "economy/shop/ShopCatalog.h"
#include "economy/shop/ShopItem.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/Handle.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/DialogWindow.h"

namespace Vrumble {

DEFINE_TYPE(NotEnoughWindow, BASES(ShopMessageWindow))

void NotEnoughWindow::OnNotEnoughResources(const ShopItem& item) {
    OnNotEnoughResources(item.Price().get());
}

void NotEnoughWindow::OnNotEnoughResources(const IPrice* price) {
    ShopItem* pack = ShopCatalog::GetShopItemIfNotEnoughCurrency(price);
    if (pack && relevantItemFound.Count() > 0) return relevantItemFound.Raise(pack);
    // A null price, or one that isn't money, shows nothing.
    if (dynamic_cast<const IMoneyPrice*>(price)) ShowDialog_WithLocalizationKey(GetNotEnoughMessageKey(*price));
}

void NotEnoughWindow::OnNotEnoughMoneyExternal(const IMoneyPrice& price) {
    if (ViewExtensions::IsValid(this) && !IsShowing()) OnNotEnoughResources(&price);
}

void NotEnoughWindow::OnTriedToSpendTooMuchGold() {
    const Handle<DialogWindow> dialog = &ShowDialog_WithLocalizationKey(message_not_enough_gold);
    // Without this, a second notice 0.6 s after the first would be hidden by the first timer after
    // only 0.4 s.
    noticeTimer.Dispose();
    noticeTimer = Own(Streams::Timer(notEnoughShowtime).Subscribe([dialog](Unit) { ViewExtensions::Hide(dialog); }));
}

void NotEnoughWindow::OnHide() {
    // A timer left running could close the next message early.
    noticeTimer.Dispose();
    ShopMessageWindow::OnHide();
}

const char* NotEnoughWindow::GetNotEnoughMessageKey(const IPrice& price) {
    const auto* money = dynamic_cast<const IMoneyPrice*>(&price);
    return money && money->Type() == &WealthType::Money::Gold ? message_not_enough_gold : message_not_enough_bucks;
}

}  // namespace Vrumble
