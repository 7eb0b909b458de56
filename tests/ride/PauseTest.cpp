/*
 * Checks what may pause a ride, which is the back key, the pause button or a lost focus, and what
 * ends the pause again. In an ordinary mode a pause sets the time scale to 0, while RestlessMode
 * lets the world go on and just the car's engine stops. The tests also wreck the car before and
 * during a pause, since a wreck must neither be paused nor start to run when the menu closes.
 */
#include "core/storage/SaveBatch.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "engine/time/Time.h"
#include "engine/ui/controls/Button.h"
#include "ride/RideSceneTest.h"
#include "ride/flow/GameModeService.h"
#include "ui/ride/pause/PauseMenu.h"

namespace Vrumble {
namespace {

/// A mode whose world goes on during a pause.
struct RestlessMode final : GameMode {
    REFLECT_CLASS(RestlessMode, BASES(GameMode))
    bool AllowPauseTime() const override { return false; }
    void Entry() override {}
    void OnStart() override {}
};

class PauseTest : public RideSceneTest {
protected:
    void PressBack() {
        InputQueue::TapKey(Key::Escape);
        StepSeconds(0.2);
    }
    static bool IsTimeStopped() { return Time::Scale() == 0; }

    // Bound after the base constructor has loaded the scene, so the service is there to be found.
    GameModeService& modes = *Scenes::FindFirst<GameModeService>();
};

TEST_F(PauseTest, BackPausesAndGoesOn) {
    ride->OnGoClicked();
    StepSeconds(1);
    PressBack();
    EXPECT_TRUE(IsTimeStopped());
    EXPECT_FALSE(modes.PauseButton()->Owner().IsActive());
    PressBack();
    EXPECT_FALSE(IsTimeStopped());
    EXPECT_TRUE(modes.PauseButton()->Owner().IsActive());

    Wreck();
    PressBack();
    EXPECT_FALSE(IsTimeStopped()) << "there is nothing to pause";
    EXPECT_FALSE(modes.PauseButton()->Owner().IsActive());
}

TEST_F(PauseTest, BackDoesNothingToARideThatEndedWithoutACrash) {
    ride->OnGoClicked();
    // Ends the mode directly, so there is no wreck to tell the back key that the ride is over.
    modes.GameOver();
    PressBack();
    EXPECT_FALSE(IsTimeStopped());
}

TEST_F(PauseTest, RideEndsAlthoughNothingCanBeSaved) {
    int reports = 0;
    const Disposable listening = Console::Written().Subscribe(
        [&](const Console::Message& message) { reports += message.type == LogType::Exception; });
    bool hasResults = false;
    const Disposable waiting = GameService::OnShowGameover().Subscribe([&] { hasResults = true; });
    // A folder that already has the name of the new file keeps that file from being written, for
    // the journal as well as for the three saves.
    for (const char* file : {"Wealth.json", "Score.json", "Profile.json", SaveBatch::JournalName})
        std::filesystem::create_directory(Files::DataFolder() / (file + std::string(".~new")));
    ride->OnGoClicked();
    // The player may get another car after a wreck, so up to three are needed to reach the
    // results.
    for (int crash = 0; crash < 3 && !hasResults; ++crash) {
        Wreck();
        StepSeconds(3);
    }
    EXPECT_TRUE(hasResults);
    // Several files fail, but the player's console gets a single exception.
    EXPECT_EQ(reports, 1);
    // Both handlers refer to local variables, so they are taken off before these go out of scope.
    listening.Dispose();
    waiting.Dispose();
}

TEST_F(PauseTest, WhereTimeGoesOnOnlyTheCarStops) {
    modes.ChangeGamemode<RestlessMode>();
    // The mode is exchanged after the scene has loaded, so the new one is given the car before Go.
    modes.AssignPlayer(*ride->CurrentCar());
    ride->OnGoClicked();
    const VehicleEngine& engine = ride->CurrentCar()->GetEngine();
    modes.OnPauseButtonClicked();
    EXPECT_FALSE(IsTimeStopped());
    EXPECT_FALSE(engine.IsRunning());
    modes.PauseMenu()->SwichPauseState();
    EXPECT_TRUE(engine.IsRunning());

    // Here the car is wrecked while the menu is open. The back key must close the menu, and that
    // must not start the engine as it did above.
    modes.OnPauseButtonClicked();
    Wreck();
    PressBack();
    EXPECT_FALSE(modes.IsPaused());
    EXPECT_FALSE(engine.IsRunning()) << "it is a wreck";
    EXPECT_FALSE(modes.PauseButton()->Owner().IsActive());
}

TEST_F(PauseTest, WhereTimeGoesOnARevivedCarWaitsAndTheResultsCloseTheMenu) {
    ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::Die, 2);
    modes.ChangeGamemode<RestlessMode>();
    modes.AssignPlayer(*ride->CurrentCar());
    ride->OnGoClicked();
    modes.OnPauseButtonClicked();
    Wreck();
    StepSeconds(1);
    // A second after the wreck the player has a whole car again, but the menu is still open, so
    // the engine has to wait.
    ASSERT_FALSE(ride->CurrentCar()->IsDestroyed());
    EXPECT_FALSE(ride->CurrentCar()->GetEngine().IsRunning());

    // This wreck leads to the results, and they have to close the menu without a key being
    // pressed.
    Wreck();
    StepSeconds(3);
    EXPECT_FALSE(modes.IsPaused());
    EXPECT_FALSE(modes.PauseButton()->Owner().IsActiveSelf());
}

TEST_F(PauseTest, MenuStaysAwayWhileATipHoldsTheRide) {
    ride->OnGoClicked();
    // Time is stopped here by something other than the pause menu. A lost focus, the button and
    // the back key are then tried in turn, and none may open it.
    Time::SetScale(0);
    Application::FocusChanged().Raise(false);
    modes.OnPauseButtonClicked();
    PressBack();
    EXPECT_FALSE(modes.IsPaused());
    EXPECT_TRUE(IsTimeStopped());

    // The same loss of focus does pause once time runs, so it was the stopped time that kept the
    // menu away.
    Time::SetScale(1);
    Application::FocusChanged().Raise(false);
    EXPECT_TRUE(modes.IsPaused());
}

}  // namespace
}  // namespace Vrumble
