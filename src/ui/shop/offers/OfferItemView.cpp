/*
 * Fills a small tile from one offer: title, main picture with a count, up to two secondary rewards
 * and the price. Init sets the visibility of each optional part both ways, so a tile can be given
 * another offer.
 */
#include "ui/shop/offers/OfferItemView.h"

#include <utility>

#include "economy/rewards/IBaseReward.h"
#include "economy/widgets/PriceIcon.h"
#include "engine/base/NumberText.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(OfferItemView, BASES(ClickableUIItem) FIELDS(header, center, centerCount, centerCountText, leftSide,
                                                         leftSidePlus, rightSide, price, button))

void OfferItemView::OnCreate() {
    Own(button->Clicked().Add([this] { InvokeClicked(); }));
}

void OfferItemView::Init(OfferPointer value) {
    offer = std::move(value);
    header->SetText(offer->Title());
    center->Show(*offer);
    // An info text of "5" shows "x5", while "1" hides the count.
    centerCount->SetActive(ParseInteger(offer->Info()) > 1);
    centerCountText->SetText("x" + offer->Info());

    const BaseRewardList others = offer->GetSecondaryWealths();
    // No secondary reward hides all three parts, one shows the right side with the plus, and two
    // or more show both sides without it. A third reward isn't displayed.
    rightSide->Owner().SetActive(!others.empty());
    leftSidePlus->SetActive(others.size() == 1);
    leftSide->Owner().SetActive(others.size() > 1);
    if (!others.empty()) rightSide->Show(*others[0]);
    if (others.size() > 1) leftSide->Show(*others[1]);
    price->ShowInfo(offer->Price().get());
}

}  // namespace Vrumble
