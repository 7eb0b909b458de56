/*
 * Switches scenes at random and checks that two game scenes are never open at once and that no
 * components or event subscribers pile up. SwitchAtRandom makes the requests, and RunUntilSettled
 * plays frames until a switch has ended. Count takes the figures to compare, at the home level
 * each time.
 */
#include <gmock/gmock.h>

#include <chrono>
#include <thread>

#include "GameTest.h"
#include "app/loading/LoadingService.h"
#include "app/online/FakeServer.h"
#include "app/online/OnlineTest.h"
#include "core/commands/GlobalCommands.h"
#include "core/settings/Settings.h"
#include "engine/math/Random.h"
#include "engine/platform/Application.h"
#include "engine/time/Time.h"
#include "ui/framework/windows/DialogWindow.h"

using namespace Vrumble;

namespace {

class SceneSwitchesTest : public GameTest {
protected:
    SceneSwitchesTest() {
        server.SetAnswer(R"({"status":"success","response":[]})");
        SetConnected(true);
    }

    void SetConnected(bool value) { PointSettingsTo(value ? server.Port() : 1); }

    /// The server answers in real time, the game waits in its own.
    void RunUntilSettled() {
        // With 0.1 ms of sleep in each frame, the server has at least two seconds to answer.
        for (int frame = 0; frame < 20'000; ++frame) {
            Step();
            std::this_thread::sleep_for(std::chrono::microseconds(100));
            int games = 0;
            // Scenes with index 0 don't count, so one of them may be open beside a game scene
            // during a switch.
            for (const Scene* scene : Scenes::Open()) games += scene->Index() > 0;
            ASSERT_LE(games, 1) << "two scenes at once";
            if (auto* dialog = Scenes::FindFirst<DialogWindow>(); dialog && dialog->IsShowing()) {
                // The connection returns before the dialog is confirmed, so that a lost one can't
                // bring it up again and again.
                SetConnected(true);
                dialog->Ok();
            }
            if (games == 1 && Scenes::Open().size() == 1) return;
        }
        FAIL() << "the switch doesn't end";
    }

    /// With restarts, lost connections and players who can't wait.
    void SwitchAtRandom(int times);

    /// Whatever a scene may leave behind.
    static std::vector<std::size_t> Count() {
        return {Scenes::FindAll<Component>(true).size(),
                LoadingService::Started().Count(),
                Application::FocusChanged().Count(),
                Application::Quitting().Count(),
                Settings::SoundSettingsChanged().Count(),
                Settings::LanguageChanged().Count(),
                Scenes::Loaded().Count(),
                Scenes::Unloaded().Count()};
    }

    FakeServer server;
};

void SceneSwitchesTest::SwitchAtRandom(int times) {
    Random random(6);
    Scenes::Load(0);
    RunUntilSettled();
    std::vector<std::size_t> atFirst;
    // A failed assertion in RunUntilSettled ends only that method, so the loop has to look for
    // failures itself.
    for (int i = 0; i < times && !HasFailure(); ++i) {
        SetConnected(random.Below(8) > 0);
        // The scale is 0 or 1, so switches also have to end while game time stands still.
        Time::SetScale(float(random.Below(2)));
        if (random.Below(3) == 0) {
            GlobalCommands::RestartLevel().Execute();
        } else {
            LoadingService::Load(random.Below(4), random.Below(2) == 0);
        }
        // A second request comes at most 19 frames after the first, without waiting for it to
        // settle.
        if (random.Below(4) == 0) {
            Step(random.Below(20));
            LoadingService::Load(random.Below(4), random.Below(2) == 0);
        }
        RunUntilSettled();
        if (i % 10 != 0) continue;
        // Counts are comparable only in the same scene, so each check goes home first.
        GlobalCommands::LoadHomeLevel().Execute();
        SetConnected(true);
        RunUntilSettled();
        // The first round sets the baseline, after one full switch. With 25 rounds, those at 10
        // and 20 are compared with it.
        if (atFirst.empty()) atFirst = Count();
        EXPECT_EQ(Count(), atFirst) << "after " << i;
    }
}

TEST_F(SceneSwitchesTest, LeaveNothingBehind) {
    SwitchAtRandom(25);
}

using LongSceneSwitchesTest = SceneSwitchesTest;
// The alias gives the same fixture another suite name, so the long run can be selected by itself.
TEST_F(LongSceneSwitchesTest, LeaveNothingBehind) {
    SwitchAtRandom(1000);
}

}  // namespace
