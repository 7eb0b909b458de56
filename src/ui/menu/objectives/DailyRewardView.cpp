/*
 * Displays a calendar day as locked, open or collected, and reports when the player collects it.
 * Assigning a day sets the look first and then the reward, because the reward's display depends on
 * whether the collected check is active. The collect button and a finished advert both end in
 * Collect, with multipliers 1 and 2. The view pays nothing itself: it raises an event, and the
 * listener makes the claim.
 */
#include "ui/menu/objectives/DailyRewardView.h"

#include "app/adverts/Ads.h"
#include "app/profile/Profile.h"
#include "core/base/WhileAlive.h"
#include "economy/display/RewardPreview.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ShowState.h"

namespace Vrumble {

DEFINE_TYPE(DailyRewardView,
            BASES(View<DailyRewardData>)
                FIELDS(passed, selcted, normal, background, glow, dayNumber, dayString, rewardIcon, rewardInfo,
                       collectedCheck, collectButton, allowExtraReward, extraRewardBlock, watchAdsButton))

bool DailyRewardData::IsNotAchieve() const {
    // Once today's bonus is claimed, the current day is already the next one and stays locked
    // until tomorrow. With CurrentDayNumber 3 and the bonus claimed, day 3 is locked like day 4,
    // and days 0 to 2 are collected.
    return IsCurrent() ? Profile::IsDailyBonusClaimed() : DayNumber > CurrentDayNumber;
}

void DailyRewardView::OnInit() {
    AddToThis(collectButton->Clicked().Add([this] { Collect(1); }));
    AddToThis(watchAdsButton->Clicked().Add([this] {
        Ads::ShowRewarded_DoubleDayReward(WhileAlive(*this, &DailyRewardView::HandleResult), "Daily Reward");
    }));
    AddToThis(RewardType::AvailabilityChanges().Subscribe([this](Unit) {
        if (!collectedCheck->IsActiveSelf()) ShowReward();
    }));
}

void DailyRewardView::OnAssign(const DailyRewardData& day) {
    // IsNotAchieve has to be asked first, since a current day may still be locked.
    ShowState(day.IsNotAchieve() ? ClaimableState::Locked
              : day.IsCurrent()  ? ClaimableState::Opened
                                 : ClaimableState::Claimed);
    dayNumber->SetText(Format("{0} {1}", dayString.CurrentTranslation(), day.DayNumber + 1));
    ShowReward();
}

/// What was collected stays as it was promised.
void DailyRewardView::ShowReward() {
    std::shared_ptr<IShowableReward> reward = Data().Reward ? Data().Reward->Share() : nullptr;
    if (!collectedCheck->IsActiveSelf()) reward = RewardPreview::Of(reward);
    rewardIcon->SetSprite(reward ? reward->GetIcon() : nullptr);
    rewardInfo->SetText(reward ? reward->Info() : "");
}

void DailyRewardView::ShowState(ClaimableState state) {
    const bool isOpen = state == ClaimableState::Opened;
    const bool isCollected = state == ClaimableState::Claimed;
    background->SetColor(isOpen ? selcted : isCollected ? passed : normal);
    glow->SetEnabled(isOpen);
    collectButton->Owner().SetActive(isOpen);
    extraRewardBlock->SetActive(isOpen && allowExtraReward);
    collectedCheck->SetActive(isCollected);
}

void DailyRewardView::HandleResult(ShowResult result) {
    // Any result other than Finished leaves the day open, so the player can still collect the
    // single reward.
    if (result == ShowResult::Finished) Collect(2);
}

void DailyRewardView::Collect(int multiplier) {
    // The check becomes active before the event is raised. If the claim changes the availability
    // of rewards, the subscription in OnInit then leaves this day's reward as it was shown.
    ShowState(ClaimableState::Claimed);
    CollectButtonClicked.Raise(multiplier);
}

}  // namespace Vrumble
