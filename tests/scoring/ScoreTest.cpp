/*
 * Checks how scores flow through the sheets of the current ride, the previous one, the records and
 * the total, and when they reach the disk. A gain during a ride goes into the current sheet and
 * the total, and boosters may double its points. The end of the ride makes the current sheet the
 * previous one and stores the total, while leaving a ride takes its gains back out. The tests also
 * cover when a gain is refused and how the car's speed changes it.
 */
#include "scoring/sheets/Score.h"

#include <gmock/gmock.h>

#include "GameTest.h"
#include "app/online/NetworkDebt.h"
#include "app/profile/PlayerRecord.h"
#include "app/profile/Profile.h"
#include "app/start/Wiring.h"
#include "core/lifetime/SceneLifetimeObject.h"
#include "core/names/Literals.h"
#include "core/storage/SaveLoader.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/platform/Files.h"
#include "engine/platform/services/CallRecord.h"
#include "ride/GameMode.h"
#include "scoring/FakeCar.h"
#include "scoring/ScoreService.h"
#include "scoring/types/ScoreType.h"

using namespace Vrumble;
using namespace Vrumble::ScoreSystem;
using testing::AllOf;
using testing::ContainsRegex;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class ScoreTest : public GameTest {
protected:
    // The mode has its name before it starts, because the ride is counted under it together with
    // the location, as in "Survival;Suburb".
    static void BeginRide(GameMode& mode) {
        mode.SetName("Survival");
        mode.Init();
        mode.Start();
    }
};

}  // namespace

TEST_F(ScoreTest, ARideIsWrittenDownAtItsEnd) {
    SaveLoader::SaveText("Profile.json", R"({"apiVersion": 6, "location": "Suburb", "gamemode": "Survival"})");
    // Fewer boosters than points: of the 5 points below 3 are doubled, which gives 8 and leaves no
    // booster.
    Money::Put(WealthType::Bonus::VrumbleBooster_x2.FullName(), 3);
    std::vector<std::int64_t> bonuses;
    Score::OnVrumblePointsBonused().Subscribe([&](std::int64_t bonus) { bonuses.push_back(bonus); }).KeepForever();

    Scenes::Create("ride");
    SceneLifetimeObject::Current();
    GameMode::None mode;
    BeginRide(mode);
    Score::GainVrumblePoints("Crash", 5, Vector3(), false);
    Score::Achieve(ScoreType::DestroyCopCars, 1);
    Score::Achieve(ScoreType::DestroyCopCars, 1);
    for (int second = 0; second < 3; ++second) {
        Step(1, 1);
        Score::Achieve(ScoreType::Survive, 1);
    }
    EXPECT_EQ(ScoreType::Survive.GetCurrent(), 3);
    Score::OnPlayerCrash();
    // The crash is counted by now, but the file has to wait for the end of the ride.
    EXPECT_EQ(SaveLoader::LoadText("Score.json"), "") << "never during a ride";
    EXPECT_THAT(bonuses, ElementsAre(3));
    EXPECT_EQ(Money::Get(WealthType::Bonus::VrumbleBooster_x2.FullName()), 0);

    Scenes::CloseAll();
    ScoreService::OnDestroyEvent().Raise();  // reports the same end
    // The end is now told more than once, yet the counts below are those of a single ride, with
    // one death.
    Scenes::Unloaded().Raise(Literals::SCENE::SURVIVAL.index);
    const std::string stored = SaveLoader::LoadText("Score.json");
    for (const char* count : {"\"earn.vrumble_points\": 8", "\"kill.cop_car\": 2", "\"Survive\": 3", "\"Die\": 1",
                              "\"Survival;Suburb\": 1"})
        EXPECT_THAT(stored, HasSubstr(count));
    EXPECT_EQ(Score::PreviousGame().VrumblePoints(), 8);
    EXPECT_EQ(Score::PreviousGame().GetStats(ScoreType::Die), 0) << "counts in total only";
    EXPECT_TRUE(Score::CurrentGame().stats.empty());
    EXPECT_EQ(NetworkDebt::Current().LastScoreFailedToSend(), 8) << "nobody has told the server";
    EXPECT_THAT(Files::Read(Services::CallRecord::File()).value_or(""),
                AllOf(ContainsRegex("SESSION_INCREASE_SCORE.*\"kill.cop_car\":2"),
                      ContainsRegex("SESSION_VRUMBLE_POINTS_SOURCES.*\"Crash\":5")));
}

TEST_F(ScoreTest, MostKindsCountDuringARideAndJustAfterIt) {
    StepSeconds(1);
    // No ride has begun, so a wrecked car is refused. A death is one of the kinds that count at
    // any time.
    EXPECT_FALSE(Score::Achieve(ScoreType::DestroyCopCars, 1));
    EXPECT_TRUE(Score::Achieve(ScoreType::Die, 1));
    EXPECT_THAT(SaveLoader::LoadText("Score.json"), HasSubstr("\"Die\": 1")) << "outside a ride at once";

    GameMode::None mode;
    BeginRide(mode);
    EXPECT_TRUE(Score::Achieve(ScoreType::DestroyCopCars, 1));
    // A gain of nothing is refused even during a ride.
    EXPECT_FALSE(Score::Achieve(ScoreType::DestroyCopCars, 0));
    mode.GameOver();
    // The time after the end in which gains still count closes between 0.19 and 0.21 seconds, so a
    // wreck that the last crash has caused isn't lost.
    Step(1, 0.19);
    EXPECT_TRUE(Score::Achieve(ScoreType::DestroyCopCars, 1));
    Step(1, 0.02);
    EXPECT_FALSE(Score::Achieve(ScoreType::DestroyCopCars, 1));
    Score::GainVrumblePoints("late", 5, Vector3(), false);
    EXPECT_EQ(Score::Total().VrumblePoints(), 0);
    // The last argument lets points count outside a ride, where the same call without it has just
    // been ignored.
    Score::GainVrumblePoints("forced", 5, Vector3(), true);
    EXPECT_EQ(Score::Total().VrumblePoints(), 5);
}

TEST_F(ScoreTest, LeavingARideTakesItOutOfTheTotal) {
    Score::Total().stats = {{"earn.vrumble_points", 30}};
    // The ride holds more points than the total, 50 against 30, and a kind that the total lacks.
    // The total stops at 0 instead of -20 and gets no entry for the zombie.
    Score::CurrentGame().stats = {{"earn.vrumble_points", 50}, {"kill.zombie", 1}};
    Score::OnLeaveTheGame();
    EXPECT_EQ(Score::Total().VrumblePoints(), 0);
    EXPECT_EQ(Score::Total().stats.size(), 1u);

    Score::Records().stats = {{"earn.vrumble_points", 60}};
    // Records are kept kind by kind: 60 points stay ahead of the 50 of this ride, while its one
    // zombie is a first record.
    Score::SetCurrentAsPrevious();
    EXPECT_EQ(Score::Records().VrumblePoints(), 60);
    EXPECT_EQ(Score::Records().GetStats("kill.zombie"), 1);
    EXPECT_EQ(NetworkDebt::Current().LastScoreFailedToSend(), 0);
}

TEST_F(ScoreTest, LeavingARideGivesBackTheBoostersThatHaveDoubledIt) {
    GameMode::None mode;
    BeginRide(mode);
    const std::string& boosters = WealthType::Bonus::VrumbleBooster_x2.FullName();
    Money::Put(boosters, 100);
    Score::GainVrumblePoints("ride", 20, false);
    EXPECT_EQ(Money::Get(boosters), 80);
    // The 20 points counted as 40 in the total. Leaving takes out all 40 and returns the 20
    // boosters that doubled them.
    Score::OnLeaveTheGame();
    EXPECT_EQ(Score::Total().VrumblePoints(), 0);
    EXPECT_EQ(Money::Get(boosters), 100);
}

TEST_F(ScoreTest, ReadsSheetsOfEarlierVersions) {
    SaveLoader::SaveText("Score.json", R"({"stats": {"DestroyBillboards": 7, "vrumble.billboard": 1, "Die": 2}})");
    // The older name and the present one stand for the same kind. The 7 is taken and the two
    // aren't added up to 8.
    EXPECT_EQ(Score::GetTotal("vrumble.billboard"), 7);
    EXPECT_EQ(Score::GetTotal(ScoreType::Die), 2);
    EXPECT_EQ(Score::Total().GetCategoryScore("vrumble"), 7);
}

TEST_F(ScoreTest, PointsOfACarDependOnItsSpeed) {
    GameMode::None mode;
    BeginRide(mode);
    // There is no player's car yet, and the call has to cope with that.
    Score::GainComboAffectedVrumblePoints("nobody", 10, Vector3(), false);
    FakeCar car;
    std::vector<std::int64_t> gains;
    Score::OnIncreasedAtPosition()
        .Subscribe([&](Vector3, const ScoreType&, std::uint32_t gain) { gains.push_back(gain); })
        .KeepForever();
    // The points rise evenly with the speed: 10 points become 25 at rest, 30 at half speed and 35
    // at full speed.
    for (const float speed : {0.f, 0.5f, 1.f}) {
        car.SetSpeed(speed);
        Score::GainComboAffectedVrumblePoints("prop", 10, Vector3(), false);
    }
    car.Crash();
    // A crashed car earns nothing, so the list keeps its three gains.
    Score::GainComboAffectedVrumblePoints("prop", 10, Vector3(), false);
    EXPECT_THAT(gains, ElementsAre(25, 30, 35));
}

TEST_F(ScoreTest, TheProfileCountsDaysHere) {
    Wiring::Connect();
    StepSeconds(1);
    // Counting the day must not touch the wallet, since asking for it would load it too early.
    Profile::SessionControl();
    EXPECT_EQ(PlayerRecord::Current().playedDays(), 1);
    EXPECT_FALSE(Wealth::IsLoaded()) << "a new player's fuel depends on groups that aren't known yet";
}
