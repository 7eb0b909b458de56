#pragma once

#include "economy/offers/Offer.h"
#include "engine/scene/Handle.h"
#include "ui/framework/lists/BaseUIItem.h"

namespace Engine {
class Button;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class LabeledIcon;
class PriceIcon;
class TextGUI;

/// An offer as a small tile.
class OfferItemView final : public ClickableUIItem {
    DECLARE_TYPE(OfferItemView)
public:
    void Init(OfferPointer value);
    const OfferPointer& GetOffer() const { return offer; }

protected:
    void OnCreate() override;

private:
    Handle<TextGUI> header;
    Handle<LabeledIcon> center;
    Handle<SceneObject> centerCount;  ///< for an offer whose text is a number above 1
    Handle<TextGUI> centerCountText;
    Handle<LabeledIcon> leftSide;
    Handle<SceneObject> leftSidePlus;  ///< in place of the left side while only the right one shows something
    Handle<LabeledIcon> rightSide;
    Handle<PriceIcon> price;
    Handle<Button> button;

    OfferPointer offer;
};

}  // namespace Vrumble
