/*
 * Follows a ride from Go through wrecks and new cars to its end, and checks the clock, the counted
 * seconds, the adverts and that it ends only once. SlowWindows takes the place of the windows
 * after a wreck and just keeps the two callbacks it is given. A test can let time pass and then
 * call revive as the player would. While revive is still empty, nobody has been asked, and several
 * tests rely on that.
 */
#include "SetFields.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "economy/wallet/Wealth.h"
#include "engine/platform/Application.h"
#include "engine/platform/Files.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "ride/RideSceneTest.h"
#include "ride/flow/GameModeService.h"
#include "ride/modes/Story.h"
#include "scoring/missions/MissionController.h"
#include "ui/ride/end/EndgameWindows.h"
#include "ui/ride/end/StatsScreen.h"

namespace Vrumble {
namespace {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

/// Lets the test decide how long the player thinks, and what about.
struct SlowWindows final : EndgameWindows {
    REFLECT_CLASS(SlowWindows, BASES(EndgameWindows))
    void OnPlayerCarDestroyed(std::function<void()> onRevive, std::function<void()> onCancel) override {
        revive = std::move(onRevive);
        cancel = std::move(onCancel);
    }
    std::function<void()> revive, cancel;
};

class RideTest : public RideSceneTest {
protected:
    RideTest() {
        windows = SceneObject::Create("Windows")->Add<SlowWindows>();
        // Goes by the name of the field, so the text has to change along with the field in
        // GameService.
        SetReference(*ride, "endgameWindows", *windows);
    }

    // The scene object owns it, so it must not be deleted here.
    SlowWindows* windows;
};

TEST_F(RideTest, ClockStandsStillWhileThePlayerIsWrecked) {
    ride->OnGoClicked();
    // Nobody steers for 40 seconds, and a collision must not wreck the car before the test does.
    ride->CurrentCar()->Hull().IncreaseArmor(1e6);
    StepSeconds(40);
    Wreck();
    StepSeconds(10);
    EXPECT_NEAR(GameMode::TimeSinceStart(), 40, 0.02);
    windows->revive();
    StepSeconds(5.5);
    // The 10 seconds as a wreck are left out: 40 and 5.5 make 45.5. Survive counts whole seconds,
    // hence 45.
    EXPECT_NEAR(GameMode::TimeSinceStart(), 45.5, 0.02);
    EXPECT_EQ(Counted(ScoreType::Survive), 45);
}

TEST_F(RideTest, NextCarStandsOverTheWreckAndPassesThroughOthers) {
    ride->OnGoClicked();
    StepSeconds(2);
    const VehicleController& wreck = *ride->CurrentCar();
    Wreck();
    EXPECT_FALSE(windows->revive) << "the wreck comes first";
    // The question comes some time after the crash, so revive is empty right after it and set 0.6
    // seconds later.
    StepSeconds(0.6);
    windows->revive();
    const VehicleController& next = *ride->CurrentCar();
    ASSERT_NE(&next, &wreck);
    EXPECT_EQ(next.GetTransform().Position(), wreck.GetTransform().Position() + Vector3(0, 2, 0));
    EXPECT_TRUE(next.GetEngine().IsRunning());
    for (const VehicleController* car : {&next, &wreck}) EXPECT_EQ(car->Owner().Layer(), Literals::LAYER::Ghost);
    // Calls the same callback a second time, as a double tap would. It must not bring yet another
    // car.
    windows->revive();
    EXPECT_EQ(ride->CurrentCar(), &next) << "once for each crash";
}

TEST_F(RideTest, CarThatFallsOutOfTheDistrictIsWreckedAndTheNextStandsOnTheGround) {
    ride->OnGoClicked();
    StepSeconds(2);
    // Below the ground, where nothing hits the car, so the fall itself has to count as a wreck.
    ride->CurrentCar()->GetTransform().SetPosition({0, -20, 0});
    StepSeconds(1);
    ASSERT_TRUE(windows->revive);
    windows->revive();
    // The usual place, 2 above the wreck, would be at -18 or lower, so the next car has to be put
    // elsewhere.
    EXPECT_GT(ride->CurrentCar()->GetTransform().Position().y, 0);
}

TEST_F(RideTest, LongFrameCountsOneSecondAndKeepsTheRest) {
    ride->OnGoClicked();
    StepSeconds(3.5);
    EXPECT_EQ(Counted(ScoreType::Survive), 3);
    // A single frame of 2 seconds brings the clock from 3.5 to 5.5 but adds just one to the count.
    // The second that is left over is counted by the next frame, however short that is.
    Step(1, 2);
    EXPECT_EQ(Counted(ScoreType::Survive), 4);
    Step(1, 0.001);
    EXPECT_EQ(Counted(ScoreType::Survive), 5);
}

struct AdvertCase {
    int group;
    int crashes;
    bool isCounted;

    // GoogleTest finds this function by its name and uses it to describe the case in its messages.
    friend void PrintTo(const AdvertCase& advert, std::ostream* out) {
        *out << "group " << advert.group << " after " << advert.crashes << " crashes";
    }
};

class AdvertBeforeRideTest : public RideTest, public testing::WithParamInterface<AdvertCase> {};

TEST_P(AdvertBeforeRideTest, IsOnlyForItsGroupAfterACrashAndNeverHoldsTheRideUp) {
    // The group and the crashes have to be set before Go, as that is when the advert is decided
    // on.
    ABSeparator::SetGroup(ABTestNames::ab_001_fuel_vs_interstitial, AbGroup(GetParam().group, true));
    if (GetParam().crashes > 0) Score::Achieve(ScoreType::Die, GetParam().crashes);
    ride->OnGoClicked();
    EXPECT_TRUE(ride->CurrentCar()->GetEngine().IsRunning());
    // Without a record the text is empty, so the first check sees no banner and the second one
    // fails.
    const std::string calls = Files::Read(Services::CallRecord::File()).value_or("");
    EXPECT_EQ(calls.find("interstitial_banner") != std::string::npos, GetParam().isCounted);
    EXPECT_NE(calls.find("Adverts.LoadInterstitial"), std::string::npos) << "each ride counts towards the next advert";
}

// The first case meets both conditions, and each of the others lacks one: the crash or the group.
INSTANTIATE_TEST_SUITE_P(Players, AdvertBeforeRideTest,
                         testing::Values(AdvertCase{1, 1, true}, AdvertCase{1, 0, false}, AdvertCase{2, 1, false}));

TEST_F(RideTest, PausesWhenThePlayerTurnsAway) {
    Application::FocusChanged().Raise(false);
    EXPECT_EQ(Time::Scale(), 1) << "nobody drives";
    ride->OnGoClicked();
    Application::FocusChanged().Raise(false);
    // Coming back does not resume the ride, so the time scale stays at 0 until the player acts.
    Application::FocusChanged().Raise(true);
    EXPECT_EQ(Time::Scale(), 0);
}

TEST_F(RideTest, EndsOnceWhenTheLastHitWrecksTheCarAndCompletesTheMission) {
    ABSeparator::SetGroup(ABTestNames::ab_004_mission_complete, AbGroup(1, true));
    int ends = 0;
    const Disposable listening = GameService::OnShowGameover().Subscribe([&] { ++ends; });
    ride->OnGoClicked();
    StepSeconds(1);
    // No frame lies between the wreck and the end of the mission, so the ride has two reasons to
    // end at once.
    Wreck();
    MissionController::SkipMission();
    StepSeconds(5);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(Score::GetTotal(ScoreType::PlayGames), 1);
    EXPECT_FALSE(windows->revive) << "nobody is asked";
    EXPECT_EQ(MissionController::CurrentMission().Number(), 1);
    // Mission 0 is paid for although the car was wrecked first.
    EXPECT_TRUE(Wealth::Total().IsMissionRewardGained(0));
}

TEST_F(RideTest, EndsWithItsMissionInTheStory) {
    Scenes::FindFirst<GameModeService>()->ChangeGamemode<Story>();
    ride->OnGoClicked();
    StepSeconds(1);
    MissionController::SkipMission();
    // Checked without another step: in the story the mission ends the game at once.
    EXPECT_FALSE(GameMode::IsPlaying());
}

TEST_F(RideTest, EndsOnceWhenAWreckRollsOnAfterTheMission) {
    ABSeparator::SetGroup(ABTestNames::ab_004_mission_complete, AbGroup(1, true));
    ride->OnGoClicked();
    StepSeconds(1);
    MissionController::SkipMission();
    EXPECT_FALSE(GameMode::IsPlaying());
    // The other order: the game is already over when the crash comes, and it must neither count a
    // second game nor open a second screen.
    Wreck();
    StepSeconds(5);
    EXPECT_EQ(Score::GetTotal(ScoreType::PlayGames), 1);
    EXPECT_EQ(Scenes::FindAll<StatsScreen>(true).size(), 1u);
}

}  // namespace
}  // namespace Vrumble
