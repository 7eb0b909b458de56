/*
 * Shows the mission of the day, hands out what the player collects and asks the controller for a
 * change of day. A new mission comes in through MissionAssigned and Assign, and OnAssign then
 * rebuilds the rows, the main reward and the countdown. The rows report presses as events:
 * SwapQuest answers one with an advert and a new quest, CollectQuestReward the other with the
 * reward. Once all quests are collected, the main reward follows by itself.
 */
#include "ui/menu/objectives/DailyMissionsWindow.h"

#include <algorithm>
#include <memory>

#include "app/adverts/Ads.h"
#include "app/adverts/ShowResult.h"
#include "core/base/WhileAlive.h"
#include "core/storage/SaveBatch.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardPreview.h"
#include "economy/display/RewardProcessingHelper.h"
#include "economy/rewards/IReward.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/DateTime.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "scoring/daily/DailyMissionController.h"
#include "scoring/daily/DailyQuest.h"
#include "scoring/missions/MissionController.h"
#include "ui/framework/bars/Progressbar.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewsCreator.h"
#include "ui/framework/windows/WindowsProvider.h"
#include "ui/menu/objectives/DailyQuestView.h"
#include "ui/shop/rewards/RewardPopup.h"

namespace Vrumble {
namespace {

void GainAndShowDailyReward(const std::shared_ptr<IShowableReward>& reward) {
    if (reward) RewardProcessingHelper::ShowRewards_Raw(reward, "DailyRewardWindow", RewardGainPolicy::OnProcessed);
}

void ShowDailyLeftovers(const ShowableRewardList& rewards) {
    // Without a provider or a pop-up nothing is shown, and nothing takes its place.
    WindowsProvider* windows = WindowsProvider::Current();
    if (RewardPopup* popup = windows ? windows->GetWindow<RewardPopup>() : nullptr) popup->Show(rewards);
}

}  // namespace

DEFINE_TYPE(DailyMissionsWindow,
            BASES(View<DailyMissionPointer>)
                FIELDS(questViewTemplate, questsContainer, fieldColors, timer, rewardLable, rewardIcon, rewardInfo,
                       progressbar, normalColor, collectedColor, collectRewardButton, collectButtonObj, collectedMark))

void DailyMissionsWindow::OnInit() {
    DailyMissionController& daily = MissionController::Daily();
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(collectRewardButton,
                                                       WhileAlive(*this, &DailyMissionsWindow::CollectMainReward)));
    AddToThis(daily.MissionAssigned.Subscribe([this](const DailyMissionPointer& mission) { Assign(mission); }));
    AddToThis(daily.LeftoversPaid.Subscribe(&ShowDailyLeftovers));
    // A frame later the whole scene stands, with the pop-up for what was left over.
    AddToThis(Streams::NextFrame().Subscribe([this](Unit) {
        // After a change of day the mission is left to the MissionAssigned subscription above,
        // which is why that is made first.
        if (!TryChangeDay()) Assign(MissionController::Daily().CurrentMission());
    }));
}

void DailyMissionsWindow::OnShow() {
    // Shared by all instances, so rebuilding the menu doesn't bring back the alert for a tab that
    // was already seen.
    alreadyShown = true;
    // The countdown runs on real time, and doesn't notice a device that has slept or a clock that was set.
    if (Data() && !TryChangeDay()) StartCountdown();
    ActualizeAlert();
}

void DailyMissionsWindow::SetButton(TabButton* value) {
    button = value;
    ActualizeAlert();
}

void DailyMissionsWindow::ActualizeAlert() {
    // The button may come later than the mission; SetButton then repeats this.
    if (button) button->SetAlert(!alreadyShown || MissionController::Daily().CurrentMission()->HasUnclaimedReward());
}

void DailyMissionsWindow::OnAssign(const DailyMissionPointer& mission) {
    if (const auto reward = mission->ShowableReward())
        rewardLable->Show(mission->IsMainRewardGained() ? *reward : *RewardPreview::Of(reward));
    // At least 1, so that a mission without quests still gives the bar a range.
    progressbar->SetMaxValue(float(std::max<std::size_t>(mission->Quests().size(), 1)));
    progressbar->SetValue(float(mission->CompletedCount()));
    StartCountdown();
    ShowMainReward();
    CreateRows();
    ActualizeAlert();
}

void DailyMissionsWindow::ShowMainReward() {
    const DailyMission& mission = *Data();
    collectRewardButton->SetInteractable(mission.HasUnclaimedMainReward());
    collectButtonObj->SetActive(mission.HasUnclaimedMainReward());
    collectedMark->SetActive(mission.IsMainRewardGained());
    const Color color = mission.IsMainRewardGained() ? collectedColor : normalColor;
    rewardIcon->SetColor(color);
    rewardInfo->SetColor(color);
}

void DailyMissionsWindow::CreateRows() {
    // The listeners hold references to the rows, so they go before the rows do.
    rowListeners.Clear();
    // Goes through a copy, since destroying rows may change the container's own list. They are
    // hidden first, so that none stays visible beside the new ones if its destruction comes later.
    for (const Transform* row : std::vector(questsContainer->Children())) {
        row->Owner().SetActive(false);
        Destroy(&row->Owner());
    }
    ViewsCreator::CreateViews(
        *questViewTemplate, *questsContainer, Data()->Quests(), [this](DailyQuestView& row, int index) {
            // Colours repeat when there are more rows than colours: with 3 of them, row 4 gets
            // colour 1.
            if (!fieldColors.empty()) row.SetFieldColor(fieldColors[std::size_t(index) % fieldColors.size()]);
            rowListeners.Add(row.SwitchQuestButtonClicked.Subscribe([this, &row, index] { SwapQuest(row, index); }));
            rowListeners.Add(
                row.CollectRewardButtonClicked.Subscribe([this, &row] { CollectQuestReward(*row.Data()); }));
        });
}

void DailyMissionsWindow::StartCountdown() {
    // Counts to the next local midnight. If the mission still counts as current when the time is
    // up, the countdown starts again for the following one.
    timer->Init(DateTime::Now().Date() + TimeSpan::FromDays(1), WhileAlive(*this, [this] {
                    if (!TryChangeDay()) StartCountdown();
                }));
}

bool DailyMissionsWindow::TryChangeDay() {
    DailyMissionController& daily = MissionController::Daily();
    if (daily.CurrentMission()->IsActual()) return false;
    // What is unclaimed has to be dealt with first, while CurrentMission is still the one that
    // ended.
    if (daily.CurrentMission()->HasUnclaimedReward()) daily.OnCurrentMissionEnded();
    daily.OnCompletedAndGainedRewards();
    return true;
}

void DailyMissionsWindow::SwapQuest(DailyQuestView& row, int index) {
    // The mission is held from the moment of the press. An advert can run past midnight, and index
    // belongs to the quests of this mission, not to those of a later one.
    const auto swap = [mission = Data(), index](DailyQuestView& swapped, ShowResult result) {
        // An advert that wasn't finished and a quest that couldn't be recreated both end as a
        // failure, which makes the row's button usable to the eye again.
        const DailyQuestPointer quest = result == ShowResult::Finished ? mission->RecreateQuest(index) : nullptr;
        quest ? swapped.Assign(quest) : swapped.OnSwitchQuestFailure();
    };
    Ads::ShowRewarded_QuestReset(WhileAlive(row, swap), "Daily Mission");
}

void DailyMissionsWindow::CollectQuestReward(const DailyQuest& quest) {
    // Covers the main reward too, when this quest was the last one.
    const SaveBatch batch;
    GainAndShowDailyReward(quest.ShowableReward());
    Data()->OnChanged();
    if (Data()->IsAllQuestsGainedRewards()) CollectMainReward();
    ActualizeAlert();
}

void DailyMissionsWindow::CollectMainReward() {
    // The button acts with a delay, and the last quest may have collected the reward meanwhile;
    // this keeps it from being paid twice.
    if (!Data() || !Data()->HasUnclaimedMainReward()) return;
    const SaveBatch batch;
    GainAndShowDailyReward(Data()->ShowableReward());
    Data()->OnMainRewardGained();
    ShowMainReward();
    ActualizeAlert();
}

}  // namespace Vrumble
