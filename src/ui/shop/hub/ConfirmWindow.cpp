/*
 * Puts a purchase to the player as a dialog with picture, text and price. The overloads for a shop
 * item and for an offer reduce both to something showable plus a price, and the first InitAndShow
 * does the work.
 */
#include "ui/shop/hub/ConfirmWindow.h"

#include <optional>
#include <utility>

#include "economy/offers/Offer.h"
#include "economy/prices/IPrice.h"
#include "economy/shop/ShopItem.h"
#include "economy/widgets/PriceIcon.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/events/EventSystem.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/showables/Showable.h"

namespace Vrumble {

DEFINE_TYPE(ConfirmWindow, BASES(DialogWindow) FIELDS(panel, buyBlock, icon, priceView))

void ConfirmWindow::InitAndShow(const IShowable& showable, const IShowablePrice* price, Answer onApply,
                                Answer onRefuse) {
    // This has to come before Init: it refuses the open question while that question's own
    // callbacks are still in place.
    Cancel();
    icon->SetSprite(showable.GetIcon());
    priceView->ShowInfo(price);
    // An empty std::function throws when called, so a missing refusal becomes one that does
    // nothing.
    Init(std::move(onApply), onRefuse ? std::move(onRefuse) : Answer([] {}));
    KeepFromFinger();
    DialogWindow::InitAndShow(showable.Info());
}

/// The finger that has opened the question still lies there, and may press once more.
void ConfirmWindow::KeepFromFinger() {
    constexpr float Room = 40;  // units
    // Back to the middle first, or the shift from the last question would distort the measurement
    // below.
    panel->SetAnchoredPosition({});
    const std::optional<Vector2> pressed = EventSystem::LastPress();
    const std::optional<Vector2> finger = pressed ? Canvas::PointIn(*buyBlock, *pressed) : std::nullopt;
    if (!finger) return;
    const Rect near = buyBlock->GetRect().GrownBy(Room);
    if (!near.Contains(*finger)) return;
    // The panel takes the shorter way out. If `near` spans y from -80 to 80 and the finger is at
    // 50, up is 130 and down is 30, so the panel moves down by 30 and the edge of `near` meets the
    // finger.
    const float up = finger->y - near.min.y, down = near.Max().y - finger->y;
    panel->SetAnchoredPosition({0, up < down ? up : -down});
}

void ConfirmWindow::InitAndShow(const ShopItem& item, Answer onApply, Answer onRefuse) {
    InitAndShow(item, item.Price().get(), std::move(onApply), std::move(onRefuse));
}

void ConfirmWindow::InitAndShow(const Offer& offer, Answer onApply, Answer onRefuse, const std::string& standIn) {
    const std::string title = offer.Title();
    InitAndShow(Showable(title.empty() ? standIn : title, offer.Picture()), offer.GetGoldPrice().get(),
                std::move(onApply), std::move(onRefuse));
}

}  // namespace Vrumble
