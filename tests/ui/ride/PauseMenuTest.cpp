/*
 * Opens the pause menu, presses its buttons by name and checks what follows for time, sound, the
 * pause button and the way home. The menu itself just announces that it is shown or hidden; the
 * fixture subscribes to both and stops or starts the time. Leaving for home takes two steps, the
 * button and then a question that has to be confirmed.
 */
#include "ui/ride/pause/PauseMenu.h"

#include <gmock/gmock.h>

#include "core/commands/GlobalCommands.h"
#include "core/names/Literals.h"
#include "core/settings/Settings.h"
#include "core/sound/SoundHandler.h"
#include "engine/audio/AudioMixer.h"
#include "engine/ui/UiTest.h"
#include "engine/ui/controls/Button.h"
#include "scoring/missions/MissionController.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/windows/DialogWindow.h"
#include "ui/missions/QuestCard.h"

namespace Vrumble {
namespace {

using ScoreSystem::Quest;
using ScoreSystem::ScoreType;
using testing::ElementsAre;

class PauseMenuTest : public UiTest {
protected:
    PauseMenuTest() {
        SceneObject::Create("Sound")->Add<SoundHandler>();
        pauseButton.Owner().SetActive(true);
        menu.SetPauseButton(&pauseButton);
        // Captures nothing, so the subscription may outlive the fixture.
        menu.Shown().Subscribe([] { Time::SetScale(0); }).KeepForever();
        menu.Hided().Subscribe([] { Time::SetScale(1); }).KeepForever();
        Step();
    }

    /// Until it has acted.
    void Press(const char* name) {
        // Goes through the buttons found and clicks by name; a name that isn't there clicks
        // nothing, and the expectations after it have to notice.
        for (Button* button : menu.Owner().GetAllInChildren<Button>(false))
            if (button->Name() == name) button->Click();
        StepSeconds(0.3);
    }
    static bool IsMute() { return AudioMixer::Volume(Literals::AUDIO::FXVolume) == Literals::AUDIO::MUTE_VOLUME; }

    Button& pauseButton = Add<Button>("Pause", canvas, {0, 600}, {72, 72});
    PauseMenu& menu = *SimpleWindow::LoadAndCreate<PauseMenu>(canvas);
};

TEST_F(PauseMenuTest, StopsTheRideUntilThePlayerComesBack) {
    menu.SetPause();
    EXPECT_TRUE(menu.IsShowing());
    EXPECT_TRUE(IsMute());
    EXPECT_FALSE(pauseButton.Owner().IsActive());

    Press("Music");
    EXPECT_TRUE(Settings::MuteAudio());
    Press("Music");
    EXPECT_FALSE(Settings::MuteAudio());
    // The music setting and the silence of the pause are separate: switching the music back on
    // must not bring back the effects.
    EXPECT_TRUE(IsMute()) << "the pause goes on";

    Press("Resume");
    EXPECT_FALSE(menu.IsShowing());
    EXPECT_FALSE(IsMute());
    EXPECT_TRUE(pauseButton.Owner().IsActive());
}

TEST_F(PauseMenuTest, AsksBeforeItLeadsHome) {
    int left = 0;
    // Counts the request instead of loading another scene.
    GlobalCommands::LoadHomeLevel().SetExecutor(menu, [&] { ++left; });
    DialogWindow& question = *menu.GetInChildren<DialogWindow>(true);
    menu.SetPause();
    Press("Home");
    EXPECT_TRUE(question.IsShowing());

    // Escape and the switch arrive together, before a frame has passed. Between them they may
    // close the question and no more: the pause has to remain.
    InputQueue::TapKey(Key::Escape);
    menu.SwichPauseState();
    Step(2);
    EXPECT_FALSE(question.IsShowing());
    EXPECT_TRUE(menu.IsPaused());
    EXPECT_EQ(left, 0);

    Press("Home");
    question.Ok();
    EXPECT_EQ(left, 1);
    EXPECT_FALSE(menu.IsPaused());
}

TEST_F(PauseMenuTest, ShowsTheQuestsAroundTheMiddle) {
    // Set before the menu opens. Two cards stand 145 to either side of 0, so their common middle
    // is the menu's.
    MissionController::CurrentMission().Quests = {Quest(&ScoreType::PlayGames, 3), Quest(&ScoreType::Survive, 60)};
    menu.SetPause();
    std::vector<float> places;
    for (const QuestCard* card : menu.Owner().GetAllInChildren<QuestCard>(false))
        places.push_back(card->GetRectTransform().AnchoredPosition().x);
    EXPECT_THAT(places, ElementsAre(-145, 145));
}

}  // namespace
}  // namespace Vrumble
