/*
 * Switches between the objective tabs and keeps the alert on the window's menu button up to date.
 * OnCreate hands the tabs their buttons and subscribes to whatever can change the alert: the daily
 * bonus, a new day and the daily mission. Tab clicks, opening and closing all go through
 * SetCurrentTabShown, which works on selectedIndex. The selection outlasts closing, so the window
 * reopens on the same tab.
 */
#include "ui/menu/objectives/MainObjectivesWindow.h"

#include <algorithm>

#include "app/profile/PlayedDay.h"
#include "app/profile/Profile.h"
#include "engine/ui/CanvasGroup.h"
#include "scoring/daily/DailyBonusSettings.h"
#include "scoring/daily/DailyMissionController.h"
#include "scoring/missions/MissionController.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/framework/buttons/TabButton.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/menu/objectives/DailyRewardWindow.h"
#include "ui/menu/objectives/ITabView.h"

namespace Vrumble {

DEFINE_TYPE(MainObjectivesWindow, BASES(NavigableWindow) FIELDS(overlayOptions, tabButtonPairs, canvasGroup, header))

void MainObjectivesWindow::OnCreate() {
    NavigableWindow::OnCreate();
    for (const TabButtonPair& pair : tabButtonPairs) {
        // All tabs start deselected; SetOpen later shows the selected one.
        pair.SetSelected(false);
        AddToThis(pair.Button->Clicked().Subscribe([this, pair] { OnButtonClicked(pair); }));
        // Tabs that don't implement ITabView get no button.
        if (auto* tab = dynamic_cast<ITabView*>(pair.Tab.Get())) tab->SetButton(pair.Button);
    }
    AddToThis(Profile::DailyBonusClaimed().Subscribe([this] { ActualizeButton(); }));
    AddToThis(PlayedDay::Began().Subscribe([this] { ActualizeButton(); }));
    AddToThis(MissionController::Daily().MissionAssigned.Subscribe([this](const auto&) { WatchDailyMission(); }));
    WatchDailyMission();
}

// The status event belongs to one mission, so a newly assigned mission needs a new subscription.
// Clearing first drops the old one, and the alert is refreshed at once because the new mission may
// differ in status.
void MainObjectivesWindow::WatchDailyMission() {
    watchingMission.Clear();
    watchingMission.Add(
        MissionController::Daily().CurrentMission()->StatusChanged.Subscribe([this] { ActualizeButton(); }));
    ActualizeButton();
}

void MainObjectivesWindow::SetAssotiatedButton(MenuButtonBase* value) {
    NavigableWindow::SetAssotiatedButton(value);
    ActualizeButton();
}

// One unclaimed thing is enough for the alert: the daily bonus or the daily mission's reward.
// Without a menu button nothing happens; SetAssotiatedButton calls this again when one is set.
void MainObjectivesWindow::ActualizeButton() {
    if (MenuButtonBase* button = AssotiatedButton())
        button->SetAlert(!Profile::IsDailyBonusClaimed() ||
                         MissionController::Daily().CurrentMission()->HasUnclaimedReward());
}

void MainObjectivesWindow::SetOpen(bool isOpen) {
    if (canvasGroup) {
        canvasGroup->SetInteractable(isOpen);
        canvasGroup->SetBlocksPresses(isOpen);
    }
    SetCurrentTabShown(isOpen);
}

void MainObjectivesWindow::SetCurrentTabShown(bool isShown) {
    // With no tabs at all, at() throws here.
    const TabButtonPair& pair = tabButtonPairs.at(selectedIndex);
    pair.SetSelected(isShown);
    if (isShown) header->Show(*pair.Button);
}

void MainObjectivesWindow::OnButtonClicked(const TabButtonPair& pair) {
    const auto found = std::ranges::find(tabButtonPairs, pair);
    const auto index = std::size_t(found - tabButtonPairs.begin());
    // An unknown pair, such as the empty one from FindTabWithButton, changes nothing, and neither
    // does a click on the current tab.
    if (found == tabButtonPairs.end() || index == selectedIndex) return;
    // The old tab must be hidden while selectedIndex still points to it.
    SetCurrentTabShown(false);
    selectedIndex = index;
    SetCurrentTabShown(true);
}

void MainObjectivesWindow::ShowDailyBonuses() {
    Show();
    DailyBonusSettings::OnShowed();
    // If the calendar is already the selected tab, this call returns early and the tab stays as it
    // is.
    OnButtonClicked(FindTabWithButton<DailyRewardWindow>());
}

}  // namespace Vrumble
