/*
 * Builds the calendar from the current bonus settings and the player's bonus day, and claims the
 * reward when a day view reports a collection. Each group of seven days gets a block for its first
 * days and a separate view for the seventh. The calendar is rebuilt when a new played day begins,
 * which also renews the reward to be claimed and the button's alert. A claim doesn't rebuild it,
 * as the view changes its own look.
 */
#include "ui/menu/objectives/DailyRewardWindow.h"

#include <vector>

#include "app/profile/PlayedDay.h"
#include "app/profile/Profile.h"
#include "core/logs/Log.h"
#include "economy/assets/BaseScriptableReward.h"
#include "engine/base/Format.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "scoring/daily/DailyBonusSettings.h"
#include "ui/menu/objectives/DailyRewardView.h"
#include "ui/menu/objectives/DailyRewardViewCollection.h"

namespace Vrumble {

DEFINE_TYPE(DailyRewardWindow, BASES(View<>) FIELDS(sixBlockTemplate, seventhViewTemplate, container))

void DailyRewardWindow::OnInit() {
    AddToThis(Streams::NextFrame().Subscribe([this](Unit) { BuildCalendar(); }));
    AddToThis(PlayedDay::Began().Subscribe([this] {
        BuildCalendar();
        ActualizeAlert();
    }));
}

void DailyRewardWindow::SetButton(TabButton* value) {
    button = value;
    ActualizeAlert();
}

// The button arrives through SetButton, which may come after a refresh, so a missing one is simply
// skipped.
void DailyRewardWindow::ActualizeAlert() const {
    if (!button) return;
    const bool isClaimed = Profile::IsDailyBonusClaimed();
    button->SetAlert(!isClaimed);
    Log::UI().AddText(Format("actualizing daily reward window; daily bonus is {0}claimed, so button alert is {1}",
                             isClaimed ? "" : "un", isClaimed ? "disabled" : "enabled"));
}

void DailyRewardWindow::BuildCalendar() {
    // The subscriptions to the old views go before the views themselves are destroyed.
    dayListeners.Clear();
    // The loop runs over a copy of the children, so that destroying them can't disturb the
    // iteration.
    for (const Transform* week : std::vector(container->Children())) {
        week->Owner().SetActive(false);
        Destroy(&week->Owner());
    }
    const DailyBonusSettings& settings = DailyBonusSettings::Current();
    const int bonusDay = Profile::BonusDay();
    const DailyBonusSettings::Strip rewards = settings.GetRewards(bonusDay);
    currentReward = settings.GetRewardAtDay(bonusDay);

    std::vector<DailyRewardData> days;
    const int count = int(rewards.size());
    // Integer division finds the first day of the strip that contains the bonus day. For bonus day
    // 9 and 7 rewards, 9 / 7 * 7 is 7, so the days are 7 to 13. An empty strip never reaches the
    // division.
    for (int i = 0; i < count; ++i) days.push_back({bonusDay / count * count + i, bonusDay, rewards[std::size_t(i)]});

    for (std::size_t week = 0; week < days.size(); week += DayInWeek) {
        std::vector<DailyRewardView*> views = Instantiate(*sixBlockTemplate, container.Get())->CreateViews(days, week);
        // A last week that is too short gets no seventh view. With 30 days, the week from 28 would
        // need index 34, so it has just its block of two.
        if (const std::size_t seventh = week + DayInWeek - 1; seventh < days.size()) {
            views.push_back(Instantiate(*seventhViewTemplate, container.Get()));
            views.back()->Assign(days[seventh]);
        }
        for (DailyRewardView* view : views)
            dayListeners.Add(
                view->CollectButtonClicked.Subscribe([this](int multiplier) { OnCollectButtonClicked(multiplier); }));
    }
}

void DailyRewardWindow::OnCollectButtonClicked(int rewardMultiplier) {
    // The reward is the one stored by the last BuildCalendar. The alert goes out only if the claim
    // succeeds.
    if (DailyBonusSettings::Claim(currentReward, rewardMultiplier, "DailyRewardWindow") && button)
        button->SetAlert(false);
}

}  // namespace Vrumble
