/*
 * Rides in which cash melts away with time and damage, and is laundered into points at checkpoints
 * until none is left and the ride ends. A test writes the amounts into the mode's settings, then
 * loads and starts the real scene, since the ride begins with what it finds there. After that it
 * steps frames, moves or hits the car, and reads the mode, the score and the texts on the display.
 * The tests under the second suite name play whole rides, to measure how long the cash lasts and
 * how the earnings compare with Survival.
 */
#include "ride/modes/Chasing.h"

#include <algorithm>
#include <map>
#include <numeric>

#include "SetFields.h"
#include "app/online/FakeServer.h"
#include "app/online/OnlineTest.h"
#include "core/sound/GameModeSound.h"
#include "economy/garage/Garage.h"
#include "economy/wallet/Money.h"
#include "engine/audio/AudioSource.h"
#include "engine/ui/controls/Button.h"
#include "ride/GamemodeSettings.h"
#include "ride/modes/ModeRideTest.h"
#include "ride/modes/chasing/CashLaunderEventor.h"
#include "ride/police/EnemySpawner.h"
#include "ride/police/EnemyTypeSettingsSuite.h"
#include "scoring/missions/MissionSettings.h"
#include "ui/ride/notices/NoticeWindow.h"
#include "world/camera/CameraScript.h"
#include "world/collectibles/CollectibleBucks.h"

namespace Vrumble {
namespace {

class ChasingTest : public ModeRideTest {
protected:
    ChasingTest() { Choose("Chasing", "Arena"); }

    // The cast to a reference throws `std::bad_cast` if another mode is being ridden, so a wrong
    // choice fails at once.
    static Chasing& Mode() { return dynamic_cast<Chasing&>(*GameMode::Current()); }
    static void StopTheDrain() {
        SetFields(*GamemodeSettings::Current().Find<Chasing>(), R"({ "wasteCashPerSecond": 0 })");
    }
    /// Begins a ride in the arena, away from the checkpoints, with nobody around.
    void GoAndWait() {
        // Names only these two fields, so a drain that `StopTheDrain` has already set to 0 stays
        // at 0.
        SetFields(*GamemodeSettings::Current().Find<Chasing>(), R"({ "startCash": 1000, "pointsPerCash": 2 })");
        Go();
        Scenes::FindFirst<EnemySpawner>()->StopSpawning();
        Car().TurnOff();
        Car().GetTransform().SetPosition({0, 0.1f, 6});
    }
    void Hit(float integrity) { Car().TakeDamage({.amount = integrity, .armorIgnore = 1000}); }
    static CashLaunderEventor& PlaceCheckpoint(Vector3 place) {
        return *Instantiate(*Assets::Load<SceneObject>("Prefabs/Props/Checkpoint"), Placement(place))
                    ->Get<CashLaunderEventor>();
    }
};

TEST_F(ChasingTest, LaundersSharesUntilTheBagIsEmptyAndEndsOnce) {
    FakeServer server;
    PointSettingsTo(server.Port());
    StopTheDrain();
    GoAndWait();
    Score::GainVrumblePoints("test", 70, false);
    // Moves $10, although 0.005 of 1000 is only 5: a share isn't simply multiplied out.
    Mode().LaunderPart(0.005f);
    EXPECT_EQ(Shown("Cash"), "$990");
    EXPECT_EQ(Shown("Laundered"), "$10");
    EXPECT_EQ(Shown("Cash flow"), "$10");
    EXPECT_TRUE(Scenes::FindFirst<GameModeSound>()->Get<AudioSource>()->IsPlaying());

    // Taken after the first share, so the 70 points gained above and those for the first $10 drop
    // out. The last share moves the 990 left at 2 points each: 1980.
    const std::int64_t points = Score::CurrentGame().VrumblePoints();
    Mode().LaunderPart(1);
    EXPECT_FALSE(GameMode::IsPlaying());
    EXPECT_EQ(Score::CurrentGame().VrumblePoints() - points, 2 * 990);
    StepSeconds(3);
    EXPECT_EQ(results, 1);
    EXPECT_EQ(Score::GetTotal(ScoreType::PlayGames), 1);
    EXPECT_EQ(Shown("Summary"), "laundered $1000/1000");

    std::vector<std::string> uploads;
    // The answer comes in real time, not ride time, so the loop sleeps as well as steps: 3000
    // tries of 5 ms wait at least 15 s before giving up.
    for (int tries = 0; tries < 3000 && uploads.empty(); ++tries) {
        Step(1, 0);
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        for (const std::string& question : server.TakeQuestions())
            if (question.find("sendscore") != std::string::npos) uploads.push_back(question);
    }
    // The `&` closes the number: without it an expected 205 would also match an uploaded 2050.
    EXPECT_THAT(uploads, testing::ElementsAre(testing::HasSubstr(
                             "score=" + std::to_string(Score::CurrentGame().VrumblePoints()) + "&")));
}

TEST_F(ChasingTest, MoneyThatTheCarRollsOverAfterTheEndIsPaidToo) {
    GoAndWait();
    const std::int64_t before = Money::CurrentBucks();
    CollectibleBucks::Collected().Raise(WealthType::Money::Bucks, 5);
    // Laundering all the cash ends the ride between the two pickups; 5 before and 10 after make
    // the 15.
    Mode().Launder(Mode().CurrentCash());
    CollectibleBucks::Collected().Raise(WealthType::Money::Bucks, 10);
    EXPECT_EQ(Money::CurrentBucks(), before + 15);
}

TEST_F(ChasingTest, CashDrainsWithTheRideClockOnly) {
    GoAndWait();
    StepSeconds(10);
    const int before = Mode().CurrentCash();
    // The drain takes about 5 a second, so ten seconds leave some 950 of 1000.
    EXPECT_NEAR(before, 952, 2);
    Time::SetScale(0);
    StepSeconds(2);
    Time::SetScale(1);
    Car().Crash(DamageSource::FromName("test"));
    // Revival comes 0.5 s after a crash, so this stops just short of it. Neither the pause nor the
    // wait may cost a dollar; the 2.1 s that follow hold about 2.05 s of driving, which cost 10.
    StepSeconds(0.45);
    EXPECT_EQ(Mode().CurrentCash(), before);
    StepSeconds(2.1);  // revived
    EXPECT_NEAR(Mode().CurrentCash(), before - 10, 1);
}

TEST_F(ChasingTest, HitsCostTheIntegrityReallyLostAlsoOnARevivedCar) {
    StopTheDrain();
    GoAndWait();
    const float whole = Car().Hull().Integrity();
    // A lost point of integrity costs 2.5, so this hit takes 25.
    Hit(10);
    EXPECT_EQ(Mode().CurrentCash(), 975);
    Car().Hull().Repair();
    StepSeconds(1);
    // Asks for ten times what the hull has, but only the loss counts: a hull of 100 would cost
    // 250, not 2500.
    Hit(10 * whole);
    const int left = 975 - int(2.5f * whole);
    EXPECT_EQ(Mode().CurrentCash(), left);
    StepSeconds(0.6);
    ASSERT_FALSE(Car().IsDestroyed());
    Car().Hull().SetArmor(0);
    Hit(4);
    EXPECT_EQ(Mode().CurrentCash(), left - 10);
}

TEST_F(ChasingTest, HitThatTakesTheLastCashAndTheCarEndsTheRideWithoutRevival) {
    GoAndWait();
    // Leaves about 50, which a hit that costs 20 points of integrity or more uses up while it also
    // destroys the car.
    Mode().WasteCash(950);
    // Kept only to compare addresses: a revival would put another car in its place well within the
    // 4 s.
    const VehicleController* car = &Car();
    Hit(1000);
    StepSeconds(4);
    EXPECT_EQ(&Car(), car);
    EXPECT_EQ(results, 1);
    EXPECT_EQ(Score::GetTotal(ScoreType::PlayGames), 1);
}

TEST_F(ChasingTest, CheckpointLaundersOnceAndKeepsOthersAway) {
    StopTheDrain();
    GoAndWait();
    const auto checkpoints = Scenes::FindAll<CashLaunderEventor>();
    ASSERT_EQ(checkpoints.size(), 2u);
    const Vector3 place = checkpoints[0]->GetTransform().Position();
    const CashLaunderEventor& neighbour = PlaceCheckpoint(place * 1.7f);
    // Enters the checkpoint, leaves it and enters again; the second visit must add nothing to the
    // 70.
    for (const Vector3 stop : {place, Vector3(0, 0, 6), place}) MoveCarTo(stop);
    EXPECT_FALSE(neighbour.IsActive());
    EXPECT_EQ(Mode().LaunderedCash(), 70);

    PlaceCheckpoint(place);  // as when its sector is built again
    StepSeconds(3.1);
    EXPECT_EQ(Scenes::FindAll<CashLaunderEventor>().size(), 1u);
    EXPECT_EQ(Mode().LaunderedCash(), 70);

    Load();
    EXPECT_EQ(Scenes::FindAll<CashLaunderEventor>().size(), 2u) << "the next ride";
    Choose("Survival", "Arena");
    Load();
    EXPECT_THAT(Scenes::FindAll<CashLaunderEventor>(), testing::IsEmpty());
}

TEST_F(ChasingTest, ArenaBringsItsSevenCheckpointsOneByOne) {
    StopTheDrain();
    GoAndWait();
    StepSeconds(30);
    std::vector<int> seconds;
    for (int second = 0; second < 90; ++second) {
        const auto checkpoints = Scenes::FindAll<CashLaunderEventor>();
        // The projection finds the first checkpoint not yet laundered, so a turn of the loop
        // visits one at most. A turn with a visit lasts five frames longer than a second, because
        // `MoveCarTo` steps too.
        const auto next = std::ranges::find(checkpoints, false, &CashLaunderEventor::Laundered);
        if (next != checkpoints.end()) {
            MoveCarTo((*next)->GetTransform().Position());
            seconds.push_back(second);
        }
        StepSeconds(1);
    }
    EXPECT_EQ(seconds.size(), 7u);
    EXPECT_GE(seconds.back(), 60);
    EXPECT_EQ(Mode().LaunderedCash(), 490);
}

TEST_F(ChasingTest, CompassTurnsToTheNearestAndLosesItLate) {
    GoAndWait();
    Step(60);
    Compass& compass = *Compass::Instace();
    SetFields(compass, R"({ "detectRadius": 35 })");
    const Transform& camera = CameraScript::Instance()->GetTransform();
    Transform& right = SceneObject::Create("Right")->GetTransform();
    Transform& far = SceneObject::Create("Far")->GetTransform();
    right.SetPosition(camera.Position() + camera.Right() * 30);
    far.SetPosition(camera.Position() + camera.Forward() * 36);

    compass.SelectTarget({&far, &right});
    // The far target is at 36, outside the radius of 35, so the compass must keep the one at 30 on
    // the right, even though that is no longer offered.
    compass.SelectTarget({&far});
    Step();
    EXPECT_GT(compass.GetTransform().Up().x, 0.99f);
    // A target once chosen is held beyond the detection radius: still shown at 44, gone at 46.
    for (const auto& [distance, isShown] : {std::pair(44.f, true), {46.f, false}}) {
        right.SetPosition(camera.Position() + camera.Right() * distance);
        Step();
        EXPECT_EQ(compass.IsActive(), isShown) << distance;
    }
}

TEST_F(ChasingTest, FirstRideIsExplainedAtGo) {
    // The fixture marks this tip as seen, so it has to be made new again before the ride.
    CustomPrefs::SetBool("Tutorial.ChasingTip", true);
    Go();
    EXPECT_EQ(Time::Scale(), 0);
    Scenes::FindFirst<NoticeWindow>()->GetInChildren<Button>()->Clicked().Invoke();
    EXPECT_EQ(Time::Scale(), 1);
    Go();
    EXPECT_FALSE(Scenes::FindFirst<NoticeWindow>());
}

using LongChasingTest = ChasingTest;

// 1000 at 5 a second last 200 s; the upper bound adds 1001 frames, about 16.7 s. The loop gives up
// at 300 s, so a drain that stops can't hang the test.
TEST_F(LongChasingTest, CashLastsTwoHundredSeconds) {
    GoAndWait();
    while (GameMode::IsPlaying() && GameMode::TimeSinceStart() < 300) Step();
    EXPECT_THAT(GameMode::TimeSinceStart(), testing::AllOf(testing::Ge(199.9), testing::Le(200 + 1001 / 60.)));
}

TEST_F(LongChasingTest, WhoFollowsTheCompassEarnsAtLeastAsMuchAsInSurvival) {
    constexpr int Rides = 9;
    MissionSettings::Current().missions.assign(1, {.quests = {{"Survive", 30'000}}});
    SetFields(EnemyTypeSettingsSuite::Current(), R"({ "maxTutorialMission": 0, "earlyGameMaxMission": 0 })");
    Garage::SetLevel("Juggernaut", 5);
    for (const char* location : {"Downtown", "Suburb", "Arena"}) {
        std::map<std::string, double> pointsAMinute;
        std::vector<double> seconds;
        for (const char* mode : {"Survival", "Chasing"}) {
            Choose(mode, location);
            seconds.clear();
            std::int64_t points = 0;
            for (int i = 0; i < Rides; ++i) {
                Go();
                Follow(600);
                points += Score::CurrentGame().VrumblePoints();
                seconds.push_back(GameMode::TimeSinceStart());
            }
            // Divides all points by all seconds, so a long ride weighs more than a short one,
            // unlike in an average of nine separate rates.
            pointsAMinute[mode] = 60 * double(points) / std::reduce(seconds.begin(), seconds.end());
            std::ranges::sort(seconds);
            std::printf("%s in %s: %.0f points a minute, median %.0f s\n", mode, location, pointsAMinute[mode],
                        seconds[Rides / 2]);
        }
        EXPECT_GE(pointsAMinute["Chasing"], pointsAMinute["Survival"]) << location;
        // `seconds` is cleared for each mode, so here it holds the Chasing rides, because that
        // mode comes last in the list. Sorted, its element 4 of 9 is the median.
        EXPECT_GE(seconds[Rides / 2], 90) << location;
    }
}

}  // namespace
}  // namespace Vrumble
