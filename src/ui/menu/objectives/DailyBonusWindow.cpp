/*
 * Lays out the reward days side by side, shifts the strip to today's and pays it on a click. Init
 * derives the whole display from the profile and the settings, so a claim or the end of the
 * countdown only needs a Reload. It can run repeatedly because the items are reused.
 */
#include "ui/menu/objectives/DailyBonusWindow.h"

#include "app/profile/Profile.h"
#include "core/app/PlatformConditioned.h"
#include "core/base/WhileAlive.h"
#include "core/localization/Localizer.h"
#include "core/logs/Log.h"
#include "economy/assets/BaseScriptableReward.h"
#include "engine/base/Format.h"
#include "engine/base/NumberText.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/DateTime.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "scoring/daily/DailyBonusSettings.h"
#include "ui/framework/lists/ItemView.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/menu/objectives/DailyRewardItem.h"

namespace Vrumble {

DEFINE_TYPE(DailyBonusWindow,
            BASES(EventableWindow) FIELDS(contentArea, itemTemplate, spacing, claimButton, closeButton, timerView)
                CALLS(OnClickClose, SetLastClaimAsYesterday))

bool DailyBonusWindow::IsAvailable() {
    return DailyBonusSettings::IsDue();
}

void DailyBonusWindow::OnCreate() {
    EventableWindow::OnCreate();
    // Read before the first Reload, which moves the strip.
    contentOrigin = contentArea->AnchoredPosition();
    AddToThis(claimButton->Clicked().Add([this] { OnClickClaim(); }));
    Reload();
}

void DailyBonusWindow::Reload() {
    Init(DailyBonusSettings::Current());
}

void DailyBonusWindow::Init(const DailyBonusSettings& settings) {
    const bool isClaimed = Profile::IsDailyBonusClaimed();
    // Adding count - 1 before the modulo steps back one day without going below zero: with 7
    // rewards and BonusDay 0 after a claim, (0 + 6) % 7 gives 6. Without rewards the modulo is
    // left out, as it would divide by zero.
    const int count = int(settings.Rewards().size());
    // The day that was just claimed stays today.
    actualRewardIndex = count > 0 ? (Profile::BonusDay() + (isClaimed ? count - 1 : 0)) % count : Profile::BonusDay();
    currentReward = settings.GetRewardAtDay(actualRewardIndex);

    const float step = itemTemplate->GetRectTransform().SizeDelta().x + spacing;
    for (int i = 0; i < count; ++i) {
        if (i == int(items.size())) items.push_back(Instantiate(*itemTemplate, contentArea.Get()));
        DailyRewardItem& item = *items[std::size_t(i)];
        item.GetRectTransform().SetAnchoredPosition({float(i) * step, 0});
        item.SetData(settings.GetRewardAtDay(i));
        item.SetState(i > actualRewardIndex                  ? ClaimableState::Locked
                      : i == actualRewardIndex && !isClaimed ? ClaimableState::Opened
                                                             : ClaimableState::Claimed);
        item.SetLabelText(CaptionOf(i));
    }
    contentArea->SetWidth(step * float(count));
    // Measured from the origin, not from the current position, so repeated calls don't add up.
    // With 7 days and today at index 5, the strip moves 5 - 3 = 2 steps to the left; at index 1 it
    // moves 2 to the right.
    contentArea->SetAnchoredPosition(contentOrigin - Vector2(step * float(actualRewardIndex - count / 2), 0));
    Log::Console("daily content area xPos = " + ToText(contentArea->AnchoredPosition().x));

    claimButton->Owner().SetActive(!isClaimed);
    closeButton->Owner().SetActive(isClaimed);
    timerView->Stop();
    timerView->Owner().SetActive(isClaimed);
    if (isClaimed)
        timerView->Init(Profile::Session().dailyBonus.GetNextBonusDate(), WhileAlive(*this, &DailyBonusWindow::Reload));
}

std::string DailyBonusWindow::CaptionOf(int index) const {
    if (index == actualRewardIndex) return Localizer::GetLocalized(kTodayKey);
    // The strip doesn't wrap: when today is the last day, the first one keeps its number.
    if (index == actualRewardIndex + 1) return Localizer::GetLocalized(kTomorrowKey);
    return Format("{0} {1}", Localizer::GetLocalized(kDayKey), index + 1);
}

void DailyBonusWindow::OnClickClaim() {
    DailyBonusSettings::Claim(currentReward, 1, "daily_bonus");
    Reload();
    // Reload has recomputed the index by now, but a claimed day stays today, so this is still the
    // day that was paid.
    Log_EventClick("Claim", {{"reward_index", actualRewardIndex}});
}

void DailyBonusWindow::OnClickClose() {
    ViewExtensions::Hide(this);
    Destroy(&Owner());
}

void DailyBonusWindow::SetLastClaimAsYesterday() {
    if (!PlatformConditioned::IsDevBuild()) return;
    Profile::Session().dailyBonus.SetLastClaim(DateTime::Now() - TimeSpan::FromDays(1));
    Reload();
}

}  // namespace Vrumble
