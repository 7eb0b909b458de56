#include "ui/shop/hub/ConfirmWindow.h"

#include <utility>

#include "economy/offers/Offer.h"
#include "economy/prices/IPrice.h"
#include "economy/shop/ShopItem.h"
#include "economy/widgets/PriceIcon.h"
#include "engine/ui/SpriteImage.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/showables/Showable.h"

namespace Vrumble {

DEFINE_TYPE(ConfirmWindow, BASES(DialogWindow) FIELDS(icon, priceView))

void ConfirmWindow::InitAndShow(const IShowable& showable, const IShowablePrice* price, Answer onApply,
                                Answer onRefuse) {
    Cancel();
    icon->SetSprite(showable.GetIcon());
    priceView->ShowInfo(price);
    Init(std::move(onApply), onRefuse ? std::move(onRefuse) : Answer([] {}));
    DialogWindow::InitAndShow(showable.Info());
}

void ConfirmWindow::InitAndShow(const ShopItem& item, Answer onApply, Answer onRefuse) {
    InitAndShow(item, item.Price().get(), std::move(onApply), std::move(onRefuse));
}

void ConfirmWindow::InitAndShow(const Offer& offer, Answer onApply, Answer onRefuse, const std::string& standIn) {
    const std::string description = offer.Description();
    InitAndShow(Showable(description.empty() ? standIn : description, offer.Picture()), offer.GetGoldPrice().get(),
                std::move(onApply), std::move(onRefuse));
}

}  // namespace Vrumble
