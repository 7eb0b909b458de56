/*
 * Shows one level's reward and lets a tap claim it. The state decides the marks, the plank's
 * colour and the hint, and also whether the stored reward or a preview of it is shown. A claim
 * goes from GainReward through the reward pipeline to the listeners of RewardGained, which get the
 * list of what was gained.
 */
#include "ui/widgets/timeline/TyreRewardItem.h"

#include <string>
#include <utility>

#include "app/abtests/AbWrappers.h"
#include "core/base/WhileAlive.h"
#include "core/localization/Localizer.h"
#include "core/storage/SaveBatch.h"
#include "economy/display/RewardPreview.h"
#include "economy/pipeline/Reward.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(TyreRewardItem, BASES(ClaimableItemView<std::shared_ptr<IShowableReward>>)
                                FIELDS(rewardButton, icon, descriptionLabel, tyreLabel, spIcon, indicator, tapAlert,
                                       backPlank, openedColor, gainedColor))

void TyreRewardItem::OnCreate() {
    // Read before SetState paints the plank, since this colour is needed again for the locked
    // state.
    lockColor = backPlank->GetColor();
    spIcon->SetEnabled(AbWrappers::timeline::UseOldTimeline);
    Own(ButtonExtensions::OnClickUseFadeDuration(rewardButton, WhileAlive(*this, &TyreRewardItem::GainReward)));
    // The level before may have filled the last car with blueprints.
    Own(RewardType::AvailabilityChanges().Subscribe([this](Unit) {
        if (state != ClaimableState::Claimed) ShowReward();
    }));
}

void TyreRewardItem::SetData(std::shared_ptr<IShowableReward> reward) {
    data = std::move(reward);
    ShowReward();
}

void TyreRewardItem::ShowReward() {
    // Until it is claimed, the item shows what the preview makes of the reward at present, and
    // this can change with availability.
    const auto shown = state == ClaimableState::Claimed ? data : RewardPreview::Of(data);
    descriptionLabel->SetText(shown ? shown->Info() : "");
    icon->SetSprite(shown ? shown->GetIcon() : nullptr);
    // Without a sprite the image is switched off.
    icon->SetEnabled(icon->GetSprite() != nullptr);
}

void TyreRewardItem::DisplayLevel(std::int64_t points) const {
    // The pattern groups thousands, as in "12,500", but asks for at least two digits and would
    // write 5 as "05", so small numbers are written plainly.
    tyreLabel->SetText(points > 10 ? Format("{0:0,0}", points) : std::to_string(points));
}

void TyreRewardItem::SetState(ClaimableState value) {
    state = value;
    const bool isClaimed = state == ClaimableState::Claimed;
    if (state == ClaimableState::Locked) {
        indicator.DisableAll();
        backPlank->SetColor(lockColor);
    } else {
        // The first mark stands for claimed, the second for a reward that waits.
        indicator.SetHalfActive(isClaimed);
        backPlank->SetColor(isClaimed ? gainedColor : openedColor);
    }
    if (!tapAlert) return;
    // The hint's parent is switched, so that its background goes with the text.
    tapAlert->GetTransform().Parent()->Owner().SetActive(AllowTapAlert);
    tapAlert->SetText(Localizer::GetLocalized(isClaimed                         ? "timeline.collected"
                                              : state == ClaimableState::Opened ? "timeline.collect"
                                                                                : "timeline.tap"));
}

void TyreRewardItem::GainReward() {
    if (state != ClaimableState::Opened) return;
    // Changed before anything is gained, so that a second call stops at the check above, and
    // availability changes set off by the gain don't redraw this item.
    SetState(ClaimableState::Claimed);
    // Lives until the method ends, and so covers both the gain and the listeners.
    const SaveBatch batch;
    // A level without a reward still raises the event, with an empty list, so that its claim gets
    // recorded.
    rewardGained.Raise(data ? Reward::ProcessAndGain(data) : ShowableRewardList());
}

}  // namespace Vrumble
