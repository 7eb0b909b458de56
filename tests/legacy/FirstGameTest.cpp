/*
 * Plays the first game through its Controller and checks scoring, missions, stored values, zones,
 * world growth and seasons. Tests set the profile and progress first, because Load() saves them
 * and then opens the scene that reads them. Results are mostly read from the labels on screen, as
 * a player would see them. The last test plays a hundred random games in search of errors, holes
 * in the ground and growing memory.
 */
#include "legacy/FirstGameTest.h"
#include "HeldMemory.h"

#include "SetFields.h"
#include "app/start/Wiring.h"
#include "core/names/Literals.h"
#include "engine/graphics/MaterialValues.h"
#include "engine/math/Random.h"
#include "engine/platform/Files.h"
#include "engine/ui/Canvas.h"
#include "legacy/world/Generator.h"
#include "ride/flow/GameService.h"
#include "vehicles/VehicleController.h"

namespace Vrumble::Legacy {
namespace {

TEST_F(FirstGameTest, ComboMultipliesPointsAndEndsFiveSecondsAfterItsLastHit) {
    PlayAlone();
    Controller::AddScore(5);
    // Each hit restarts the five seconds, so gaps of 4.9 keep the combo alive up to x3. The 0.2
    // seconds further down carry it past five. Together that is about 14.9 seconds, shown as 0:14.
    for (int hit = 0; hit < 3; ++hit) {
        Controller::AddCombo();
        StepSeconds(4.9);
    }
    Controller::AddScore(5);
    Step();
    EXPECT_EQ(Reads("Points"), "speed: 20.0\nx3");
    StepSeconds(0.2);
    EXPECT_EQ(Reads("Points"), "speed: 20.0\n");
    EXPECT_EQ(Reads("Timer"), "0:14");
}

TEST_F(FirstGameTest, MissionWinsTheGameAndOpensTheNextCar) {
    SaveLoad::GetProfile().highscore = 40;
    Load();
    EXPECT_EQ(Reads("Task"), "Survive for 20 seconds");
    Game().StartGame();
    Controller::AddScore(40);
    Controller::Counted().time = 64.4f;
    // With 19 of the 20 seconds credited, one more second of play wins. The clock goes from 64.4
    // to about 65.4 and reads 1:05.
    MissionManager_legacy::Instance()->AddValue(MissionData_legacy::Types::Time, 19);
    StepSeconds(1.1);
    EXPECT_EQ(
        Reads("Final score"),
        "You win\n<color=#FFC700><size=70>Time    1:05\nScore    40\nHigh score    40\nWrecked    0</size></color>");
    // The win came about a tenth of a second ago, so this call is ignored. The same call after
    // another 1.1 seconds is accepted.
    Game().Continue();
    EXPECT_EQ(Controller::GameState(), States::GameOver) << "not within a second";
    StepSeconds(1.1);
    Game().Continue();
    Step(2);
    EXPECT_EQ(Reads("Task"), "Drift for 2500 points");
    EXPECT_EQ(Scenes::FindAll<MissionManager_legacy>().size(), 1u);
    EXPECT_TRUE(Find("New car").IsActive());

    Game().SelectCar();
    Game().PrevCar();
    EXPECT_EQ(Reads("Car bonus"), "Complete more missions to open it");
    // The first step only undoes PrevCar(); the second reaches the car after the starting one,
    // which the mission has opened.
    Game().NextCar();
    Game().NextCar();
    EXPECT_EQ(Reads("Car bonus"), "Slow, and turns on the spot");
    Game().Back();
    Step();
    EXPECT_FALSE(Find("New car").IsActive());
    EXPECT_TRUE(CameraScript::Instance()->Cam()->IsOrthographic());
}

TEST_F(FirstGameTest, TargetsGrowWithEveryFifthMission) {
    Load();
    MissionManager_legacy& missions = *MissionManager_legacy::Instance();
    std::vector<int> targets;
    for (int done = 0; done < 7; ++done) {
        Mission_legacy& mission = *missions.GetCurrentMission();
        // Progress of another type, however large, must not complete the mission.
        missions.SetValue(MissionData_legacy::Types::Event, 1'000'000);
        EXPECT_FALSE(mission.IsCompleted());
        // Completing a mission twice must count once, or more than eight cars would be open at the
        // end: the first one and one for each of the seven missions.
        for (int twice = 0; twice < 2; ++twice) missions.SetValue(mission.Type(), 1'000'000);
        targets.push_back(mission.Value());
        missions.GameEnd();
    }
    // The sixth and seventh targets raise the first two again, from 20 to 30 and from 2500 to
    // 4000.
    EXPECT_THAT(targets, testing::ElementsAre(20, 2500, 3, 4, 45, 30, 4000));
    EXPECT_EQ(std::ranges::count(Game().GetCars(), true), 8);
}

TEST_F(FirstGameTest, StoredValuesOutsideTheirListsAreTheFirstOnes) {
    for (const int stored : {-1, 99}) {
        SaveLoad::GetProfile().selectedZone = SaveLoad::GetProfile().language = stored;
        SaveLoad::GetProgress().carIndex = stored;
        // With -1 all cars are stored as locked and with 99 all as open, in a list longer than the
        // twelve cars there are. The first car has to be open either way.
        SaveLoad::GetProgress().cars.assign(30, stored > 0);
        Load();
        EXPECT_EQ(Reads("Prompt"), "Tap to start");
        EXPECT_EQ(Game().CarIndex(), 0);
        EXPECT_TRUE(Game().GetCars().front());
        EXPECT_EQ(SaveLoad::GetProfile().selectedZone, 0);
        Scenes::CloseAll();
    }
}

TEST_F(FirstGameTest, LockedZoneRefusesToStart) {
    Load();
    SetFields(*MissionManager_legacy::Instance(), R"({ "biomeUnlocked": 0 })");
    Generator::Instance()->ChangeZone();
    Step(2);
    // Both ways of starting are tried, the key and the direct call.
    InputQueue::TapKey(Key::Return);
    Game().StartGame();
    Step(2);
    EXPECT_EQ(Reads("Prompt"), "This zone is still locked");
    EXPECT_EQ(Controller::GameState(), States::Start);
}

TEST_F(FirstGameTest, WorldGrowsOneSectorAFrameAroundAPlayerWhoMoves) {
    Load();
    // A reference to the live list of children, so later sizes show what has been added since.
    const auto& sectors = Generator::Instance()->GetTransform().Children();
    ASSERT_EQ(sectors.size(), 25u);
    EXPECT_THAT(sectors[1]->Name(), testing::StartsWith("1-1-"));
    EXPECT_THAT(sectors[8]->Name(), testing::StartsWith("-1--1-"));

    StepSeconds(2);
    Driven().GetTransform().SetPosition({60, Driven().GetTransform().Position().y, 30});  // half way is the even one
    Generator::Instance()->CheckPlayerZone();
    Step(10);
    EXPECT_EQ(sectors.size(), 25u);
    Driven().GetBody().SetVelocity({0, 0, -2});
    Step(2);
    Generator::Instance()->CheckPlayerZone();
    Step(3);
    // Moving on calls for a row of five more. Three frames after the check three of them exist, 28
    // in all, and ten frames later the row is complete at 30.
    EXPECT_EQ(sectors.size(), 28u);
    Step(10);
    EXPECT_EQ(sectors.size(), 30u);
    EXPECT_FALSE(Generator::GetSectorTemplate({}));
}

TEST_F(FirstGameTest, SeasonsAlternateAndLeaveNothingToTheLiveGame) {
    using Seasons = Generator::Seasons;
    // Loads until winter comes up, at most 60 times. The default season has to appear on every
    // other load, beginning with the first.
    for (int load = 0; Generator::Season() != Seasons::Winter; ++load) {
        ASSERT_LT(load, 60);
        Load();
        EXPECT_EQ(Generator::Season() == Seasons::Default, load % 2 == 0);
    }
    EXPECT_GT(GlobalNumbers::Get("snow"), 0);
    Game().StartGame();
    Controller::AddScore(500);
    Game().GameOver(false);
    for (const char* file : {"Wealth.json", "Score.json"}) EXPECT_FALSE(Files::Read(Files::DataFolder() / file));

    // From here the live game's scene is loaded in the same process, to show that neither the snow
    // nor the mission canvas carries over.
    Wiring::Connect();
    Scenes::Load(Literals::SCENE::SURVIVAL.index);
    Step();
    EXPECT_EQ(GlobalNumbers::Get("snow"), 0);
    EXPECT_FALSE(MissionManager_legacy::Instance()->GetInChildren<Canvas>());
    auto& ride = *Scenes::FindFirst<GameService>();
    ride.OnGoClicked();
    StepSeconds(2.5);
    EXPECT_LT(
        Distance(CameraScript::Instance()->GetTransform().Position(), ride.CurrentCar()->GetTransform().Position()), 6);
}

using LongFirstGameTest = FirstGameTest;

// The alias gives this slow test a suite name of its own, by which it can be filtered.
TEST_F(LongFirstGameTest, HundredGamesByChanceHaveNoErrorsHolesOrGrowth) {
    Random random(3);
    SaveLoad::GetProgress().cars.assign(12, true);
    double memory = 0, played = 0;
    for (int game = 1; game <= 100 && !HasFailure(); ++game) {
        SaveLoad::GetProfile().selectedZone = game % 3;
        // The zone changes with every game and the car with every third, so 36 games in a row
        // cover all pairs of three zones and twelve cars.
        SaveLoad::GetProgress().carIndex = game / 3 % 12;
        Load();
        // At game 40 this stores the held memory, and at game 100 it turns it into the difference.
        // 40 and 100 both leave 1 when divided by 3, hence the same zone. The 60 games between
        // them are the divisor below.
        if (game == 40 || game == 100) memory = HeldMemory() - memory;  // the same zone, before anybody drives
        Game().StartGame();
        if (game % 4 == 0) Driven().ShieldUp(30);  // some have to get far
        // A game is cut off after 3600 frames, one minute, since a good run might not end by
        // itself.
        for (int frame = 0; Controller::GameState() == States::Game && frame < 60 * 60; ++frame) {
            // About twice a second the thumb is set anew: straight on in half the cases, left or
            // right in a quarter each.
            if (random.Below(30) == 0) thumb.Hold(random.Below(2) ? 0 : random.Below(2) * 2 - 1);
            Step();
            ASSERT_GT(Driven().GetTransform().Position().y, -1) << "a hole in game " << game;
        }
        played += Controller::Counted().time;
        thumb.Hold(0);
    }
    std::printf("100 games in %.0f s of play, %.0f bytes more for each\n", played, memory / 60);
    EXPECT_LT(memory / 60, 5000);
}

}  // namespace
}  // namespace Vrumble::Legacy
