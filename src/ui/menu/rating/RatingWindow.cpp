/*
 * Shows a rating's current standings and asks its service for them at most once in ten seconds.
 * OnShow leads to Update, whose answer fills the table and the prizes and starts the countdown;
 * when that ends, OnPeriodEnded leads back to Update. `lastUpdate` holds the pace for both ways
 * in. A rating has to be assigned before the window opens, or it closes again.
 */
#include "ui/menu/rating/RatingWindow.h"

#include <algorithm>
#include <cstdint>

#include "core/base/WhileAlive.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/display/RewardPreview.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollView.h"
#include "scoring/rating/RatingRewardsConfig.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/menu/rating/RatingEventContestant.h"
#include "ui/menu/rating/RatingRewardView.h"
#include "ui/menu/rating/RatingRewardWindow.h"
#include "ui/menu/rating/TableFocus.h"

namespace Vrumble {

DEFINE_TYPE(RatingWindow, BASES(LevelLockedWindow)
                              FIELDS(_rewardWindow, _scrollRect, _contestantsContainer, _contestantTemplate, _separator,
                                     _timer, _rewardViews, _loadingLabel, _contestantsBlock, _rewardsBlock)
                                  FIELD_AS("_comingSoonOptions", comingSoonOptions))

void RatingWindow::OnShow() {
    if (service) return Update();
    AddToThis(Streams::NextFrame().Subscribe([this](Unit) { Hide(); }));
}

double RatingWindow::SecondsToNextRequest() const {
    constexpr double SecondsBetweenRequests = 10;
    // With the last request at 100 and the time now 104, 6 seconds remain. Zero or less means that
    // a request may go out, as it may before the first one.
    return lastUpdate ? *lastUpdate + SecondsBetweenRequests - Time::RealNow() : 0;
}

void RatingWindow::Update() {
    if (SecondsToNextRequest() <= 0) {
        // Set when asking, not when answered, so a request that fails also counts towards the
        // wait.
        lastUpdate = Time::RealNow();
        SwitchState(false);
        AddToThis(service->Request().Subscribe([this](RatingData data) { ShowRatingData(std::move(data)); }));
    }
    if (service->HasUnclaimedReward())
        AddToThis(Streams::NextFrame().Subscribe([this](Unit) { _rewardWindow->TryOffer(service); }));
}

void RatingWindow::OnPeriodEnded() {
    const double wait = SecondsToNextRequest();
    // The period may end soon after a request. The timer then calls this method again once the
    // wait is over.
    if (wait <= 0) return Update();
    AddToThis(Streams::Timer(wait, Streams::Clocked::RealTime).Subscribe([this](Unit) { OnPeriodEnded(); }));
}

void RatingWindow::SwitchState(bool showData) {
    _loadingLabel->SetActive(!showData);
    _contestantsBlock->SetActive(showData);
    _rewardsBlock->SetActive(showData);
}

void RatingWindow::ShowRatingData(RatingData data) {
    SwitchState(true);
    ShowContestants(data.Standings.GetSorted());
    ShowRewards();
    // Runs out one second after the period's end: 40 seconds left give 41. A negative rest counts
    // as 0 and gives 1, so the countdown is never empty.
    _timer->Init(std::max<std::int64_t>(data.SecondsToEnd, 0) + 1, WhileAlive(*this, &RatingWindow::OnPeriodEnded));
}

void RatingWindow::ShowContestants(const std::vector<VrumbleRankInfo>& entries) {
    // The old rows go at once, not at the end of the frame, since they would still count as
    // siblings when the separator gets its index below.
    for (RatingEventContestant* row : std::exchange(contestants, {})) DestroyNow(&row->Owner());
    std::size_t playerIndex = 0;
    for (const VrumbleRankInfo& entry : entries) {
        // The size before the new row is added is that row's index.
        if (entry.is_player) playerIndex = contestants.size();
        contestants.push_back(Instantiate(*_contestantTemplate, _contestantsContainer.Get()));
        contestants.back()->Show(entry);
    }
    // The index equals the number of rows above the line. A table shorter than the rewarded places
    // has it below its last row.
    _separator->SetSiblingIndex(std::min(RatingRewardsConfig::LastRewardedPlace, int(entries.size())));
    AddToThis(TableFocus::CenterRow(*_scrollRect, playerIndex, entries.size()));
}

void RatingWindow::ShowRewards() {
    const RatingRewardsConfig* config = service->RewardsConfig();
    if (!config) return;
    const auto rewards = config->GetRewards();
    for (std::size_t i = 0; i < _rewardViews.size(); ++i) {
        // With five views and three rewards, the last two views are hidden.
        BaseScriptableReward* reward = i < rewards.size() ? rewards[i] : nullptr;
        reward ? _rewardViews[i]->Show(RewardPreview::Of(Lend<IShowableReward>(*reward)))
               : ViewExtensions::Hide(_rewardViews[i].Get());
    }
}

}  // namespace Vrumble
