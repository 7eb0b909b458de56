/*
 * Plays 200 random rides in a row for each of three modes and checks that they log nothing worse
 * than a warning, mostly reach the results and don't pile up memory. Each ride runs frame by frame
 * until results is no longer 0 or the home command raises hasLeft. Memory is read after two
 * comparable rides, and the growth is divided by the rides between them.
 */
#include "HeldMemory.h"
#include "RandomPlayer.h"
#include "app/online/FakeServer.h"
#include "app/online/OnlineTest.h"
#include "core/app/PlatformConditioned.h"
#include "core/commands/GlobalCommands.h"
#include "engine/platform/Console.h"
#include "ride/modes/ModeRideTest.h"

namespace Vrumble {
namespace {

/// Rides of one mode in all its locations, played by chance: with pauses, revivals and ways out.
class LongModeRidesTest : public ModeRideTest, public testing::WithParamInterface<std::string> {
protected:
    LongModeRidesTest() {
        server.SetAnswer("", 404);
        PointSettingsTo(server.Port());
        PlatformConditioned::OnDevObjAppears();
        if (GetParam() == "Story") AllowStory();
        // The command only raises a flag here, so going home ends PlayRide's loop instead of
        // loading the menu.
        GlobalCommands::LoadHomeLevel().SetExecutor([this] { hasLeft = true; });
        errors.Add(Console::Written().Subscribe([](const Console::Message& message) {
            EXPECT_THAT(message.type, testing::AnyOf(LogType::Log, LogType::Warning)) << message.text << message.trace;
        }));
    }

    void ChooseRide(int number) {
        const char* locations[] = {"Downtown", "Suburb", "Arena"};
        Choose(GetParam(), locations[number % 3]);
        MissionController::DevOnlyAssign(GetParam() == "Story" ? number % 4 : 6);
    }

    /// Up to the results, or until the player leaves. A car that lasts too long is wrecked.
    void PlayRide() {
        Go();
        ASSERT_EQ(GameMode::CurrentName(), GetParam());
        double secondsToWreck = 5 + random.Below(60);
        for (int frame = 0; results == 0 && !hasLeft; ++frame) {
            ASSERT_LT(frame, 10 * 60 * 60) << "the ride doesn't end";
            if (GameMode::IsPlaying() && GameMode::TimeSinceStart() > secondsToWreck) {
                // Moving the limit gives a revived car ten more seconds; otherwise it would be
                // crashed again in every later frame of play.
                secondsToWreck += 10;
                Car().Crash(DamageSource::FromName("test"));
            }
            player.Act();
            Step();
        }
        finished += results;
        hasLeft = false;
    }

    FakeServer server;
    DisposableSet errors;
    Random random{7};
    RandomPlayer player{11};
    int finished = 0;
    bool hasLeft = false;
};
INSTANTIATE_TEST_SUITE_P(, LongModeRidesTest, testing::Values("Story", "Chasing", "Zombie"),
                         [](const auto& info) { return info.param; });

TEST_P(LongModeRidesTest, EndWithoutErrorsOrGrowth) {
    // 56 and 200 both leave 2 when divided by 3 (Arena) and 0 when divided by 4, so Story repeats
    // its mission too. The 144 rides between them may add less than 432,000 bytes.
    constexpr int Rides = 200, Warming = 56;  // both measurements follow a ride in the same location
    LoadAllResources();
    double memory = 0;
    // A failed ASSERT returns from PlayRide alone; HasFailure is what stops the remaining rides.
    for (int number = 1; number <= Rides && !HasFailure(); ++number) {
        SCOPED_TRACE(number);
        ChooseRide(number);
        PlayRide();
        server.TakeQuestions();  // or they would fill the memory
        if (number != Warming && number != Rides) continue;
        Scenes::CloseAll();
        Step();
        std::printf("%d rides, %d to the results, %.2f MB\n", number, finished, HeldMemory() / 1e6);
        if (number == Warming) memory = HeldMemory();
    }
    EXPECT_GT(finished, Rides / 2);
    EXPECT_LT((HeldMemory() - memory) / (Rides - Warming), 3000) << "bytes for each ride";
}

}  // namespace
}  // namespace Vrumble
