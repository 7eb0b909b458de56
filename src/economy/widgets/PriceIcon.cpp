/*
 * Shows a price either as icon and amount or as plain text, and can colour the amount while the
 * player has too little. Each ShowInfo starts afresh, including the watch on the player's money.
 */
#include "economy/widgets/PriceIcon.h"

#include "economy/prices/IPrice.h"
#include "economy/wallet/Money.h"
#include "engine/ui/RectTransform.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(PriceIcon, BASES(LabeledIcon) FIELDS(realPriceInfo, marksShortage))

void PriceIcon::ShowInfo(const IShowablePrice* price) {
    const bool isText = realPriceInfo && !(price && price->GetIcon());
    if (icon) icon->SetEnabled(!isText);
    SetLabelText("");
    if (realPriceInfo) realPriceInfo->SetText(isText && price ? price->Info() : "");
    if (!isText && price) Show(*price);
    if (marksShortage && label) MarkShortage(price);
}

void PriceIcon::MarkShortage(const IShowablePrice* price) {
    static constexpr Color TooDear{0.839f, 0.145f, 0.227f};
    // Kept once, before the first colouring; read later, it could be the red.
    if (!plainColor) plainColor = label->GetColor();
    const auto* money = dynamic_cast<const IMoneyPrice*>(price);
    // Copies kind and amount, so later notices don't need the price object. Other prices have no
    // kind and stay plain.
    const auto mark = [this, type = money ? money->Type() : nullptr, amount = money ? money->Amount() : 0] {
        label->SetColor(type && type->GetCurrent() < amount ? TooDear : *plainColor);
    };
    mark();
    // Ends the watch for the previous price, which would otherwise go on recolouring the label.
    walletWatch.Dispose();
    walletWatch = Own(Money::OnMoneyChanged().Subscribe(mark));
}

void PriceIcon::ResetLabelPos() {
    RectTransform& rect = label->GetRectTransform();
    rect.SetAnchors({0, rect.AnchorMin().y}, {1, rect.AnchorMax().y});
    rect.SetSizeDelta({0, rect.SizeDelta().y});
    rect.SetAnchoredPosition({0, 0});
}

}  // namespace Vrumble
