/*
 * Keeps a single playing-or-paused state and shows a window that follows it. Both the outside
 * calls and the buttons end in Change, the one place that sets the state, and it brings the pause
 * button, the window's contents, its visibility and the sound into line. The menu doesn't stop the
 * game's time when it opens: its owner does that by listening to the window being shown and
 * hidden. Leaving the ride takes two steps, since the home button just opens a dialog, and the
 * dialog's answer runs Home.
 */
#include "ui/ride/pause/PauseMenu.h"

#include <algorithm>

#include "core/base/WhileAlive.h"
#include "core/commands/GlobalCommands.h"
#include "core/localization/Localizer.h"
#include "core/settings/Settings.h"
#include "core/sound/SoundHandler.h"
#include "economy/display/RewardPreview.h"
#include "engine/time/Time.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ride/GamemodeSettings.h"
#include "scoring/missions/MissionController.h"
#include "scoring/sheets/Score.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/DialogWindow.h"
#include "ui/missions/MissionWindow.h"
#include "ui/missions/QuestCard.h"

namespace Vrumble {

DEFINE_TYPE(PauseMenu,
            BASES(EventableWindow) FIELDS(questCards, title, missionName, missionReward, resumeButton, musicButton,
                                          alertButton, homeButton, musicOff, alertOff, toMainMenuDialogWindow)
                CALLS(Resume, Home, Restart, SwitchMusic, SwitchAlertSettings))

void PauseMenu::OnCreate() {
    const GameMode* mode = GamemodeSettings::Current().GetCurrentMode();
    // With no game mode running, as on the tutorial's course, the mode is null and the button
    // can't be pressed either.
    alertButton->SetInteractable(mode && mode->AllowFrontalAlert());

    const auto bind = [this](Button* button, void (PauseMenu::*action)()) {
        AddToThis(ButtonExtensions::OnClickUseFadeDuration(button, WhileAlive(*this, action)));
    };
    bind(resumeButton, &PauseMenu::Resume);
    bind(musicButton, &PauseMenu::SwitchMusic);
    bind(alertButton, &PauseMenu::SwitchAlertSettings);
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(homeButton, WhileAlive(*this, [](PauseMenu& menu) {
                                                           menu.toMainMenuDialogWindow->InitAndShow(
                                                               Localizer::GetLocalized("ride.leave"));
                                                       })));
    toMainMenuDialogWindow->Init(WhileAlive(*this, &PauseMenu::Home));
    ShowSettings();
}

void PauseMenu::SetPause() {
    // Without this check a second call would fill the window again and report the pause to the
    // sound handler twice.
    if (!IsPaused()) Change(GameState::Pause);
}
void PauseMenu::SetUnpause() {
    if (IsPaused()) Change(GameState::Playing);
}
void PauseMenu::SwichPauseState() {
    if (!toMainMenuDialogWindow->IsShowing()) Flip();
}

void PauseMenu::Change(GameState state) {
    // Set before anything else, because every IsPaused() below has to answer for the new state.
    currentGameState = state;
    if (pauseButton) pauseButton->Owner().SetActive(!IsPaused());
    const auto sound = SoundHandler::Instance();
    if (IsPaused()) {
        // The contents are filled before the window is shown, so it opens with the mission and
        // settings of this moment.
        ShowMission();
        ShowSettings();
        ViewExtensions::Show(this);
        if (sound) sound->GameOnPause();
    } else {
        ViewExtensions::Hide(this);
        if (sound) sound->GamePauseOff();
    }
}

void PauseMenu::ShowMission() {
    const Mission& mission = MissionController::CurrentMission();
    if (missionName) missionName->SetText(MissionWindow::NameOf(mission));
    if (missionReward) {
        missionReward->Owner().SetActive(mission.ShowableReward() != nullptr);
        if (mission.ShowableReward()) missionReward->Show(*RewardPreview::Of(mission.ShowableReward()));
    }
    for (std::size_t i = 0; i < questCards.size(); ++i) {
        // Cards and quests needn't match in number. With 3 cards and 2 quests, cards 0 and 1 are
        // filled and card 2 is hidden; with 3 cards and 5 quests, the last 2 quests get no card.
        questCards[i]->SetVisible(i < mission.Quests.size());
        if (i < mission.Quests.size()) questCards[i]->Assign(mission.Quests[i]);
    }
    ArrangeCards(int(std::min(questCards.size(), mission.Quests.size())));
}

/// Puts the cards in a row in the middle.
void PauseMenu::ArrangeCards(int count) {
    // Also covers an empty list of cards, on which front() would be undefined.
    if (count == 0) return;
    const float width = questCards.front()->GetRectTransform().Width();
    for (int i = 0; i < count; ++i) {
        RectTransform& card = questCards[std::size_t(i)]->GetRectTransform();
        // Offsets are counted from the middle of the row. For a width of 200 and a scale of 1,
        // three cards stand at -200, 0 and 200, and two at -100 and 100. The division is done in
        // floats, or an even count would lose its half step.
        card.SetAnchoredPosition({width * (float(i) - float(count - 1) / 2) * card.LocalScale().x, 0});
    }
}

void PauseMenu::ShowSettings() {
    if (musicOff) musicOff->Owner().SetActive(Settings::MuteAudio());
    if (alertOff) alertOff->Owner().SetActive(!Settings::AllowCollisionAler());
}

void PauseMenu::SetNeedHideLocations(bool value) {
    // Works one way: once hidden, the locations aren't brought back by passing false.
    if (!value) return;
    for (QuestCard* card : questCards) card->HideLocations();
}

void PauseMenu::SetRideGoesOn() {
    title->SetText(Localizer::GetLocalized("pause.goes_on"));
}

void PauseMenu::Resume() {
    Log_EventClick("Resume");
    Flip();
}

void PauseMenu::Home() {
    Log_EventClick("Home");
    ScoreSystem::Score::OnLeaveTheGame();
    // Has to come before the scale is set to 0: hiding the menu can make a listener, such as
    // TutorialController, put the scale back to 1.
    Flip();
    Time::SetScale(0);  // nothing more may count until the ride's scene is gone
    GlobalCommands::LoadHomeLevel().Execute();
}

void PauseMenu::Restart() {
    Flip();
    GlobalCommands::RestartLevel().Execute();
}

void PauseMenu::SwitchMusic() {
    Log_EventClick("SwitchMusic");
    Settings::SetMuteAudio(!Settings::MuteAudio());
    // Repeats the pause once the new setting is in place. During play it must not be sent, as no
    // GamePauseOff would follow until the next pause ends.
    if (const auto sound = SoundHandler::Instance(); sound && IsPaused()) sound->GameOnPause();
    ShowSettings();
}

void PauseMenu::SwitchAlertSettings() {
    Settings::SetAllowCollisionAler(!Settings::AllowCollisionAler());
    ShowSettings();
}

}  // namespace Vrumble
