#include "economy/widgets/PriceIcon.h"

#include "economy/prices/IPrice.h"
#include "engine/ui/RectTransform.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(PriceIcon, BASES(LabeledIcon) FIELDS(realPriceInfo))

void PriceIcon::ShowInfo(const IShowablePrice* price) {
    const bool isText = realPriceInfo && !(price && price->GetIcon());
    if (icon) icon->SetEnabled(!isText);
    SetLabelText("");
    if (realPriceInfo) realPriceInfo->SetText(isText && price ? price->Info() : "");
    if (!isText && price) Show(*price);
}

void PriceIcon::ResetLabelPos() {
    RectTransform& rect = label->GetRectTransform();
    rect.SetAnchors({0, rect.AnchorMin().y}, {1, rect.AnchorMax().y});
    rect.SetSizeDelta({0, rect.SizeDelta().y});
    rect.SetAnchoredPosition({0, 0});
}

}  // namespace Vrumble
