/*
 * Lays out one item for each level's reward along a progress bar, then fills the bar and scrolls
 * to the place that matters. The settings supply levels, points and rewards, while the wallet
 * knows which were claimed. When an item reports a claim, the window records it in the wallet,
 * logs it, shows what was gained and tells its own listeners.
 */
#include "ui/widgets/timeline/TimelineWindow.h"

#include "app/abtests/AbWrappers.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardProcessingHelper.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/math/Numbers.h"
#include "engine/math/Vector2.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Axis.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollView.h"
#include "scoring/timeline/ITimelineSettings.h"
#include "scoring/timeline/TimelineSettings.h"
#include "ui/framework/bars/PositioningProgressbar.h"
#include "ui/framework/lists/ItemView.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/widgets/timeline/TyreRewardItem.h"

namespace Vrumble {

// After its bar and scroll view.
DEFINE_TYPE(TimelineWindow,
            BASES(NavigableWindow) FIELDS(progressbar, contentArea, progressLabel, itemTemplate, levelViewModOffset,
                                          itemSpacing, disallowItemTapPlankSinceLevel) CREATION_ORDER(1))

void TimelineWindow::OnCreate() {
    settings = &AbWrappers::timeline::GetActualSettings();
    const int count = settings->RewardCount();
    // Item i stands at (i + 1) * 100, so one extra level leaves room after the last: 10 rewards
    // give a range of 1100, with items from 100 to 1000.
    progressbar->SetMaxValue(float((count + 1) * valuePerLevel));
    // Each item takes its own width and one spacing: 10 items of 200 with a spacing of 50 need
    // 2500.
    contentArea->SetWidth((itemTemplate->GetRectTransform().SizeDelta().x + itemSpacing) * float(count));
    for (int i = 0; i < count; ++i) CreateItem(i);
    progressbar->ActualizePositions();
    ActualizeProgressbarValue();
    Focus();
}

void TimelineWindow::CreateItem(int index) {
    TyreRewardItem& item = *Instantiate(*itemTemplate, &GetTransform());
    item.SetName(Format("Level {0}", index + 1));
    item.DisplayLevel(settings->GetProgressAt(index));
    // Set before the state, because SetState reads it to show or hide the hint. With a limit of 2,
    // items 0 and 1 have it.
    item.AllowTapAlert = index < disallowItemTapPlankSinceLevel;
    if (IsLevelIndexCompleted(index)) {
        item.SetState(Wealth::Total().IsTimelineRewardGained(index) ? ClaimableState::Claimed : ClaimableState::Opened);
    } else {
        item.SetState(ClaimableState::Locked);
    }
    item.SetData(settings->GetRewardAt(index));
    AddToThis(item.RewardGained().Subscribe(
        [this, index](const ShowableRewardList& gained) { OnRewardGained(index, gained); }));
    progressbar->PlaceItem(&item, float((index + 1) * valuePerLevel));
}

bool TimelineWindow::IsLevelIndexCompleted(int index) const {
    // The current level is still in progress: at index 3, levels 0, 1 and 2 are completed.
    return index < settings->GetCurrentLevelIndex();
}

void TimelineWindow::ActualizeProgressbarValue() const {
    const float level = float(settings->GetCurrentLevelIndex());
    // The progress counts as a fraction of a level: level 3 with 0.4 gives 340.
    progressbar->SetValue((level + settings->GetCurrentProgressPercent()) * valuePerLevel);

    RectTransform& label = progressLabel->GetRectTransform();
    // Stretches the label over the current level's part of the bar, from 300 to 400 at level 3,
    // and keeps its vertical anchors.
    label.SetAnchors({progressbar->GetRelativeAnchor(level * valuePerLevel), label.AnchorMin().y},
                     {progressbar->GetRelativeAnchor((level + 1) * valuePerLevel), label.AnchorMax().y});
    progressLabel->SetText(settings->GetCurrentProgressLabelText());
}

void TimelineWindow::Focus() const {
    const float width = contentArea->Width();
    float fraction = progressbar->Fraction();
    // Goes backwards and overwrites, so the earliest unclaimed reward wins. If all are claimed,
    // the player's own position stays.
    for (int i = settings->GetCurrentLevelIndex() - 1; i >= 0; --i)
        if (!Wealth::Total().IsTimelineRewardGained(i))
            fraction = progressbar->GetRelativeAnchor((i + 1) * valuePerLevel);
    // Moves by the target's distance along the strip, plus a shift that is zero in the middle and
    // grows towards the ends. With a width of 1100, 10 rewards, an offset of 1 and a fraction of
    // 0.8, it is 100 * 0.3 + 880 = 910.
    const float way =
        width / float(settings->RewardCount() + 1) * (fraction - 0.5f) * levelViewModOffset + width * fraction;
    contentArea->SetAnchoredPosition(contentArea->AnchoredPosition() - Vector2(way, 0));
    // Near its ends the strip would spring back in front of the player.
    if (auto* scroll = contentArea->GetInParents<ScrollView>())
        scroll->SetPosition(Axis::Horizontal, Clamp01(scroll->Position(Axis::Horizontal)));
}

void TimelineWindow::OnRewardGained(int index, const ShowableRewardList& gained) {
    // Recorded first, so that listeners of anyRewardGained already find the reward claimed.
    Wealth::Total().OnGainedTimelineReward(index);
    Log_EventClick("gain reward", {{"level", index + 1}});
    // A claim that brought nothing to show is still recorded and announced.
    if (!gained.empty())
        RewardProcessingHelper::ShowRewards_AlreadyProcessed(gained, WindowName(), RewardGainPolicy::Manually,
                                                             {{"level", index + 1}});
    anyRewardGained.Raise();
}

void TimelineWindow::CloseAndDestroy() {
    // Takes away the whole object that carries the window, not just this component.
    Destroy(&Owner());
}

}  // namespace Vrumble
