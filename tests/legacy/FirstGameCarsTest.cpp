/*
 * Drives the cars of the first game on an empty floor and checks speed, steering, bonuses, weapons
 * and hazards. Most tests begin with PlayAlone(), which loads the scene and starts a game, then
 * place chasers or hazards, step simulated time and read the state of the car or of the
 * Controller. Time runs at 60 frames a second, so the durations here are frame counts. Tests that
 * go through several cars or cases close the scenes after each round, and those that steer also
 * let go of the thumb.
 */
#include "SetFields.h"
#include "carlogic/wheels/Wheel.h"
#include "engine/graphics/effects/Trail.h"
#include "engine/physics/Collider.h"
#include "legacy/FirstGameTest.h"
#include "legacy/bonuses/BonusManager.h"
#include "legacy/cars/Car.h"
#include "legacy/cars/Shot.h"

namespace Vrumble::Legacy {
namespace {

class FirstGameCarsTest : public FirstGameTest {
protected:
    using Bonus = PowerupSystem::BonusManager::BonusTypes;

    static void Take(Bonus bonus) { PowerupSystem::BonusManager::Instance()->ActivateBonus(bonus); }
    // Measured from where the player's car is and faces at the moment of the call; negative metres
    // are behind it.
    static Vector3 Ahead(float metres) { return Driven().GetTransform().ToWorld({0, 0, metres}); }
};

TEST_F(FirstGameCarsTest, EveryCarReachesItsSpeedAndKeepsEnoughOfItToDrift) {
    for (int car = 0; car < 12; ++car) {
        SCOPED_TRACE(car);
        PlayAlone(car);
        StepSeconds(2.5);
        EXPECT_NEAR(Driven().Speed(), Driven().MaxSpeed(), 3);
        EXPECT_EQ(Controller::Counted().score, 0);
        thumb.Hold(1);
        StepSeconds(3);
        // Three seconds are 180 frames, so 900 points mean five for each frame of turning. The
        // tolerance of 15 is worth three such frames.
        EXPECT_NEAR(Controller::Counted().score, 5 * 180, 15);
        EXPECT_GT(Driven().GetTransform().Position().x, 0);
        EXPECT_FALSE(Driven().IsCrashed());
        // The thumb belongs to the fixture and outlives the scene, so it is let go before the next
        // car starts.
        thumb.Hold(0);
        Scenes::CloseAll();
    }
}

TEST_F(FirstGameCarsTest, LastFingerDecides) {
    PlayAlone();
    Step();
    const float middle = float(Display::Width()) / 2;
    // The comma operator keeps the order: press, two frames for the input to arrive, then the
    // reading that is returned.
    const auto steerAfter = [this](auto press) { return press(), Step(2), Driven().SteerInput(); };
    // Exactly the middle counts as left and one pixel more as right. When the second finger lifts,
    // the first, still held, decides again.
    EXPECT_EQ(steerAfter([&] { InputQueue::BeginTouch(1, {middle, 300}); }), -1);
    EXPECT_EQ(steerAfter([&] { InputQueue::BeginTouch(2, {middle + 1, 300}); }), 1);
    EXPECT_EQ(steerAfter([] { InputQueue::EndTouch(2); }), -1);
    EXPECT_EQ(steerAfter([] { InputQueue::EndTouch(1); }), 0);
}

TEST_F(FirstGameCarsTest, ChaserCatchesThePlayerUnlessSomethingProtects) {
    // The preparations are functions because each round loads a new scene: Driven() must be looked
    // up when they run, not when the table is built.
    const struct {
        const char* name;
        std::function<void()> prepare;
        bool survives;
    } cases[] = {{"nothing", [] {}, false},
                 {"shield", [] { Take(Bonus::Shield); }, true},
                 {"large", [] { Take(Bonus::Expand); }, true},
                 {"small chasers", [] { Take(Bonus::Shrink); }, true},
                 {"spare contacts", [] { SetFields(Driven(), R"({ "maxColls": 3 })"); }, true}};
    for (const auto& [name, prepare, survives] : cases) {
        SCOPED_TRACE(name);
        PlayAlone();
        Driven().Stop(100);
        const Handle<Car_old> chaser = Chaser({15, 0.1f, -25});
        // Comes after the chaser is placed, so that a bonus acting on chasers finds one there.
        prepare();
        StepSeconds(4);
        // The chaser is gone in every case; only the fate of the player differs.
        EXPECT_FALSE(chaser);
        EXPECT_EQ(Controller::GameState(), survives ? States::Game : States::GameOver);
        if (survives) {
            EXPECT_EQ(Controller::Counted().destroyed, 1);
        }
        Scenes::CloseAll();
    }
}

TEST_F(FirstGameCarsTest, ArmedCarsWreckChasers) {
    for (const int car : {3, 7, 9}) {
        PlayAlone(car);
        Driven().ShieldUp(100);
        StepSeconds(2);
        thumb.Hold(car == 3 ? 0 : 1);  // the ball guards the tail of a car that drives straight on
        int byWeapon = 0;
        const Disposable watching = Car_old::Crashed().Subscribe([&](Car_old& wreck) {
            // Counts only wrecks more than 5 metres from the player, which rules out chasers that
            // were wrecked by running into the car itself.
            byWeapon += Distance(wreck.GetTransform().Position(), Driven().GetTransform().Position()) > 5;
        });
        for (int second = 0; second < 30 && byWeapon == 0; ++second) {
            // A new chaser starts 30 metres behind whenever none is left, for up to 30 seconds or
            // until one falls to the weapon.
            if (Car_old::Enemies().empty()) Chaser(Ahead(-30));
            StepSeconds(1);
        }
        // The handler uses the player's car and a counter of this round, so it has to go before
        // the scene closes.
        watching.Dispose();
        EXPECT_GT(byWeapon, 0) << car;
        thumb.Hold(0);
        Scenes::CloseAll();
    }
}

TEST_F(FirstGameCarsTest, SpeedBonusesAreFelt) {
    PlayAlone();
    const Handle<Car_old> chaser = Chaser({0, 0.1f, -60});
    // Both top speeds are read before the bonuses change them.
    const float usual = Driven().MaxSpeed(), chasers = chaser->MaxSpeed();
    StepSeconds(2);
    Take(Bonus::SpeedUp);
    Take(Bonus::SlowDown);
    // After 6 seconds the bonuses must still work, and after 8.5 they must be over.
    StepSeconds(6);
    EXPECT_NEAR(Driven().Speed(), usual * 1.3f, 3);
    EXPECT_NEAR(chaser->Speed(), chasers / 2, 3);
    EXPECT_TRUE(Find("Bonus counter").IsActive());
    StepSeconds(2.5);
    EXPECT_NEAR(Driven().Speed(), usual, 3);
    EXPECT_FALSE(Find("Bonus counter").IsActive());
}

TEST_F(FirstGameCarsTest, OilLeavesFourteenPatchesOnWhichChasersSlide) {
    PlayAlone();
    Take(Bonus::Oil);
    const Handle<Car_old> chaser = Chaser({0, 0.1f, -50});
    const Wheel& wheel = *chaser->GetInChildren<Wheel>();
    const float usual = wheel.SidewaysFriction().stiffness;
    // Collects each distinct share of the usual grip in ascending order. Exactly 0.2 and 1 may
    // appear, so a gradual change between them would fail.
    std::set<float> shares;
    for (int frame = 0; frame < 9 * 60; ++frame) {
        Step();
        shares.insert(wheel.SidewaysFriction().stiffness / usual);
    }
    EXPECT_EQ(CountNamed("Oil(Clone)"), 14);
    EXPECT_THAT(shares, testing::ElementsAre(testing::FloatEq(0.2f), 1));
}

TEST_F(FirstGameCarsTest, KillAllSparesTheShielded) {
    PlayAlone();
    const Handle<Car_old> shielded = Chaser({30, 0.1f, -30});
    Chaser({-8, 0.1f, 0});
    Chaser({0, 0.1f, -90});
    shielded->ShieldUp(5);
    Take(Bonus::KillAll);
    Step();
    EXPECT_THAT(Car_old::Enemies(), testing::ElementsAre(shielded.Get()));
    // Two chasers are destroyed and both count towards the combo, yet only one leaves a crash
    // effect.
    EXPECT_EQ(CountNamed("Crash(Clone)"), 1) << "only where it is seen";
    EXPECT_EQ(Controller::Counted().combo, 2);
}

TEST_F(FirstGameCarsTest, TurretFiresEveryTwoSecondsWithinSixtyMetres) {
    PlayAlone();
    Driven().Stop(100);
    Driven().ShieldUp(100);
    const Handle<SceneObject> turret = &Place("Hazards/Turret", {0, 0, 61});
    const auto shotsIn = [this](double seconds) {
        // A shot lives for many frames, so it is counted by its id and not by sightings.
        std::set<ObjectId> shots;
        for (int frame = 0; frame < seconds * 60; ++frame) {
            Step();
            for (const Shot* shot : Scenes::FindAll<Shot>()) shots.insert(shot->Id());
        }
        return shots.size();
    };
    EXPECT_EQ(shotsIn(3), 0u);
    turret->GetTransform().SetPosition({0, 0, 59});
    // Shots two seconds apart fit three times into 5.9 seconds; a full 6 could let in a fourth.
    EXPECT_EQ(shotsIn(5.9), 3u);
    // Under a parent, the turret must remove only itself once it is far off, and leave the parent
    // standing.
    turret->GetTransform().SetParent(&SceneObject::Create("District")->GetTransform());
    turret->GetTransform().SetPosition({0, 0, 301});
    Step();
    EXPECT_FALSE(turret);
    EXPECT_EQ(CountNamed("District"), 1);
}

TEST_F(FirstGameCarsTest, HazardsActOnWhoDrivesIn) {
    PlayAlone();
    StepSeconds(2);
    // Reaching the middle of a hazard 12 metres ahead in 0.7 seconds takes about 17 metres a
    // second, hence the two seconds of driving beforehand.
    const auto driveThrough = [this](const std::string& hazard) {
        Place("Hazards/" + hazard, Ahead(12));
        StepSeconds(0.7);
    };
    driveThrough("Paint");
    driveThrough("BluePaint");
    const Trail& trail = *Driven().Owner().GetAllInChildren<Trail>().back();
    EXPECT_EQ(std::pair(trail.StartColor().r, trail.StartColor().b), std::pair(1.f, 1.f));

    driveThrough("Quicksand");
    EXPECT_EQ(Driven().GetBody().Drag(), 1);
    StepSeconds(2);
    EXPECT_EQ(Driven().GetBody().Drag(), 0);

    const Handle<Car_old> chaser = Chaser(Ahead(-25));
    driveThrough("Stopping");
    StepSeconds(3);
    EXPECT_LT(chaser->Speed(), chaser->MaxSpeed() / 2);
    // Removed so that it can't catch the player while the later hazards are tried.
    Destroy(&chaser->Owner());

    driveThrough("Balls");
    StepSeconds(6.5);
    EXPECT_NEAR(CountNamed("Ball(Clone)"), 15, 1);

    // Placed behind the car, which therefore doesn't run into it. The block is without a collider
    // at first and gains one within 2.1 seconds.
    const SceneObject& block = Place("Hazards/RoadBlock", Ahead(-50));
    EXPECT_FALSE(block.GetInChildren<Collider>());
    StepSeconds(2.1);
    EXPECT_TRUE(block.GetInChildren<Collider>());

    // Makes sure that the game ends by the spikes and not by an earlier hazard.
    ASSERT_EQ(Controller::GameState(), States::Game);
    driveThrough("Spikes");
    EXPECT_EQ(Controller::GameState(), States::GameOver);
}

TEST_F(FirstGameCarsTest, PlainCarDrivesOnlyWhileTheGameRuns) {
    PlayAlone();
    // This is a CarLogic::Car, not the Car_old that Driven() returns, and it stands 100 metres
    // aside. Placing it is enough to make it that class's player.
    auto& car = *Place("Cars/Plain", {100, 0, 0}).Get<CarLogic::Car>();
    EXPECT_EQ(CarLogic::Car::Player(), &car);
    car.SetSteerInput(0);
    StepSeconds(3);
    EXPECT_GT(car.Speed(), 0.8f * car.MaxSpeed());
    Game().GameOver(false);
    StepSeconds(4);
    EXPECT_LT(car.Speed(), 1);
}

// The range from 330 to 30 runs through zero. 300 is 30 degrees from 330 but 90 from 30, so it
// becomes 330, while 50 is nearest to 30. The last line is an ordinary range.
TEST(FirstGameAngleTest, ClampsAcrossZero) {
    EXPECT_EQ(Car_old::ClampAngle(300, 330, 30), 330);
    EXPECT_EQ(Car_old::ClampAngle(50, 330, 30), 30);
    EXPECT_EQ(Car_old::ClampAngle(200, 100, 180), 180);
}

}  // namespace
}  // namespace Vrumble::Legacy
