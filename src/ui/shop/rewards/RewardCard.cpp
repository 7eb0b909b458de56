/*
 * Extends the labelled icon with a caption of up to two lines, found by asking the showable
 * through casts whether it is counted and whether it has a target.
 */
#include "ui/shop/rewards/RewardCard.h"

#include <string>
#include <utility>

#include "economy/rewards/IBaseReward.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(RewardCard, BASES(LabeledIcon) FIELDS(caption))

void RewardCard::Show(const IShowable& showable) {
    LabeledIcon::Show(showable);
    const auto* countable = dynamic_cast<const ICountableReward*>(&showable);
    const auto* targeted = dynamic_cast<const ITargetedReward*>(&showable);
    std::string text = countable && countable->Type() ? countable->Type()->GetLocalized() : "";
    // The break is added even when there is no type name, so the target keeps to the second line.
    if (targeted && !targeted->Target().empty()) text += "\n" + targeted->Target();
    caption->SetText(std::move(text));
}

}  // namespace Vrumble
