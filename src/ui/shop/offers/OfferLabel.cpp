/*
 * Copies a label template under a parent and fills the copy from an offer, leaving out the parts
 * that the template lacks.
 */
#include "ui/shop/offers/OfferLabel.h"

#include "economy/offers/Offer.h"
#include "economy/offers/OfferCategory.h"
#include "economy/rewards/IReward.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/SpriteImage.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(OfferLabel, BASES(ClickableLabelView) FIELDS(picture, field, discount, timer))

ClickableLabelView& OfferLabel::Create(const ClickableLabelView& source, Transform& parent, const Offer& offer) {
    ClickableLabelView& made = *Instantiate(source, &parent);
    made.GetTransform().SetLocalPosition({});
    // The category is lent to the label, not handed over, and an offer without one leaves the
    // template's look.
    if (const OfferCategory* category = offer.Category()) made.Assign(Lend<const IShowable>(*category));
    // A template may be a plain ClickableLabelView, which then shows just the category.
    if (const auto* label = dynamic_cast<const OfferLabel*>(&made)) {
        if (label->picture) label->picture->SetSprite(offer.Picture());
        if (label->field && offer.Category()) label->field->SetColor(offer.Category()->FieldColor());
        // A discount of 0.35 becomes "−35%".
        if (label->discount) label->discount->SetText(Format("−{0:N0}%", offer.Discount() * 100));
    }
    return made;
}

}  // namespace Vrumble
