/*
 * Shows a reward's icon and name, and its short description if it has one. The reward must not be
 * null: RatingWindow hides a view that has no prize instead of assigning it nothing.
 */
#include "ui/menu/rating/RatingRewardView.h"

#include "engine/ui/SpriteImage.h"
#include "ui/framework/showables/IDetailedShowable.h"
#include "ui/framework/showables/OptionedText.h"
#include "ui/framework/showables/TextOptions.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(RatingRewardView, BASES(View<std::shared_ptr<IShowableReward>>) FIELDS(_icon, _name, _description))

void RatingRewardView::OnAssign(const std::shared_ptr<IShowableReward>& reward) {
    _icon->SetSprite(reward->GetIcon());
    _name->SetText(reward->Info());

    // A reward without details gets an empty description, which clears the text of an earlier one.
    const auto* detailed = dynamic_cast<const IDetailedShowable*>(reward.get());
    const OptionedText description = detailed ? detailed->DetailedInfo().ShortInfo() : OptionedText();
    _description->SetText(description.Content());
    if (const auto* colored = description.GetFormat<ITextColorOptions>()) _description->SetColor(colored->GetColor());
}

}  // namespace Vrumble
