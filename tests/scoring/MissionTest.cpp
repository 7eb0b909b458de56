/*
 * Plays missions through whole rides and checks their progress, announcements and payment. Write
 * replaces the list of missions, Ride scores between the start and the end of a game mode, and
 * PayDue then collects what is due and moves on to the next mission. The list lives in memory
 * while progress and payments are stored, so a test that spans several processes writes the same
 * list in each of them. Some tests listen to the controller's events, to count how often something
 * is announced.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "economy/wallet/Wealth.h"
#include "ride/GameMode.h"
#include "scoring/EarlierRun.h"
#include "scoring/missions/MissionCompleter.h"
#include "scoring/missions/MissionController.h"
#include "scoring/missions/MissionRewards.h"
#include "scoring/missions/MissionSettings.h"
#include "scoring/missions/SubtractiveRandom.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

using namespace Vrumble;
using namespace Vrumble::ScoreSystem;
using testing::ElementsAre;

namespace {

class MissionTest : public GameTest {
protected:
    /// Puts other missions in the place of the game's own.
    static void Write(std::vector<std::vector<SerializableQuest>> missions) {
        // Each mission gets the first endless reward, so a test can tell from the bucks how many
        // were paid. The settings are changed in place, which is why a test that alters a mission
        // does so after this.
        auto& settings = MissionSettings::Current();
        settings.missions.clear();
        for (auto& quests : missions)
            settings.missions.push_back({.quests = std::move(quests), .reward = settings.endlessMode.rewards[0]});
    }

    // The order matters: atResults runs after the mission controller has heard of the end, but
    // before the ride's sheet becomes the previous one. That is the moment at which a player sees
    // the results.
    static void Ride(
        const std::function<void()>& play, const std::function<void()>& atResults = [] {}) {
        GameMode::None mode;
        mode.Init();
        mode.Start();
        play();
        mode.GameOver();
        MissionController::OnGameOver(30);
        atResults();
        Score::SetCurrentAsPrevious();
    }

    /// As the menu and the screen after a ride do.
    static int PayDue() {
        int paid = 0;
        // PayOnce tells whether it has paid, so this counts missions and not money.
        const Disposable paying = MissionController::RewardGained().Subscribe(
            [&](Mission& mission) { paid += mission.PayOnce([](const auto& reward) { reward->Gain(); }); });
        // Each successful call raises RewardGained and puts the next mission in place, which may
        // be due as well. The loop goes on until one isn't.
        while (MissionController::TryGainRewardAndRecreateMission()) {
        }
        // The handler refers to the local count and must not outlive this call.
        paying.Dispose();
        return paid;
    }

    static void Wreck(std::uint32_t cars) { Score::Achieve(ScoreType::DestroyCopCars, cars); }

    static constexpr const char* Cops = "kill.cop_car";
    static constexpr const char* Zombies = "kill.zombie";
};

}  // namespace

TEST_F(MissionTest, AMissionSpansRidesAndRunsAndPaysOnce) {
    const auto write = [] { Write({{{Cops, 5}, {Zombies, 2}}, {{Cops, 5}}}); };
    PlayAndKill([&] {
        write();
        Ride([] { Wreck(3); });
        EXPECT_EQ(PayDue(), 0);
    });
    PlayAndKill([&] {
        write();
        EXPECT_EQ(MissionController::CurrentMission().Quests[0].CurrentScore(), 3);
        // The run before has left 3 of 5 cars, so the first 9 fill that quest and the two zombies
        // end the mission. The last 9 come before the next mission is in place and must not count
        // for it, though it asks for the same kind.
        Ride([] {
            Wreck(9);
            Score::Achieve(ScoreType::DestroyZombie, 2);
            Wreck(9);
        });
        EXPECT_EQ(PayDue(), 1);
        EXPECT_EQ(Money::CurrentBucks(), 300);
    });
    write();
    EXPECT_EQ(MissionController::CurrentMission().Number(), 1);
    EXPECT_EQ(MissionController::CurrentMission().Quests[0].CurrentScore(), 0)
        << "what came after the end didn't count";
    EXPECT_EQ(PayDue(), 0);
    // A mission made anew from the first number still knows that it was paid, because the payment
    // was stored by the killed run.
    EXPECT_FALSE(Mission(SplitedInt32(0)).PayOnce([](const auto&) { FAIL(); }));
    EXPECT_EQ(Money::CurrentBucks(), 300);
}

TEST_F(MissionTest, WhatIsForOneRideIsLostWithIt) {
    Write({{{Cops, 10, true}, {Zombies, 1}}});
    // 6 of 10 cars are lost when the ride ends. Otherwise the first 6 of the next ride would
    // already complete the quest.
    Ride([] { Wreck(6); });
    const Quest& quest = MissionController::CurrentMission().Quests[0];
    EXPECT_EQ(quest.CurrentScore(), 0);
    Ride([&] {
        Wreck(6);
        EXPECT_EQ(quest.CurrentScore(), 6);
        // 12 cars in one ride are more than the quest asks for, and its score stops at 10.
        Wreck(6);
    });
    EXPECT_TRUE(quest.IsCompleted());
    EXPECT_EQ(quest.CurrentScore(), 10);
    EXPECT_EQ(MissionUserData::Load().GetProgress(Cops), 10);
    EXPECT_EQ(MissionUserData::Load().crashes, 2);
}

TEST_F(MissionTest, AOneRideQuestThatBeganInMidRideIsAnnouncedOnceAndStaysDone) {
    Write({{{Zombies, 1}}, {{Cops, 10, true}, {Zombies, 9}}});
    int announced = 0;
    Ride([&] {
        Wreck(8);
        // Puts the second mission in place in mid-ride. Its one-ride quest takes in the 8 cars
        // wrecked before, as the 5 that follow wouldn't reach 10 by themselves. It is full at the
        // second of them, and the other three must not announce it again.
        MissionController::DevOnlyComplete();
        MissionController::CurrentMission().QuestCompleted.Subscribe([&](Quest&) { ++announced; }).KeepForever();
        for (int car = 0; car < 5; ++car) Wreck(1);
    });
    EXPECT_EQ(announced, 1);
    EXPECT_TRUE(MissionController::CurrentMission().Quests[0].IsCompleted());
}

TEST_F(MissionTest, ARideThatIsLeftKeepsItsProgressButNotItsOneRideQuests) {
    const auto write = [] { Write({{{Cops, 10, true}, {Zombies, 5}}}); };
    PlayAndKill([&] {
        write();
        Score::AchieveTotal(ScoreType::DestroyCopCars, 6);
        Score::AchieveTotal(ScoreType::DestroyZombie, 5);
        Score::OnLeaveTheGame();
        Score::SetCurrentAsPrevious();
    });
    write();
    EXPECT_TRUE(MissionController::CurrentMission().Quests[1].IsCompleted());
    // With the 6 cars of the ride that was left these would make 12 and complete the mission. The
    // zombies of that ride are kept, so the cars alone hold it back.
    Ride([] { Wreck(6); });
    EXPECT_FALSE(MissionController::CurrentMission().IsCompleted());
}

TEST_F(MissionTest, AMissionThatBeginsAtTheResultsCountsFromTheNextRideOn) {
    Write({{{Zombies, 1}}, {{Cops, 10, true}, {"Survive", 5, true}}});
    const auto progress = [] {
        const std::vector<Quest>& quests = MissionController::CurrentMission().Quests;
        return std::pair(quests[0].CurrentScore(), quests[1].CurrentScore());
    };
    Ride(
        [&] {
            StepSeconds(6);
            Wreck(12);
            Score::Achieve(ScoreType::DestroyZombie, 1);
        },
        [&] {
            // Paying here begins the second mission while the ride's sheet still holds 12 cars and
            // 6 seconds, enough for both of its quests. Unlike a mission that begins in mid-ride,
            // it takes none of them.
            EXPECT_EQ(PayDue(), 1);
            EXPECT_EQ(progress(), std::pair(0L, 0L));
        });
    EXPECT_EQ(progress(), std::pair(0L, 0L));
    Ride([&] {
        // Survived time counts in whole seconds, so 3.5 gives 3.
        StepSeconds(3.5);
        Wreck(2);
        EXPECT_EQ(progress(), std::pair(2L, 3L));
    });
}

TEST_F(MissionTest, EndlessOnesPayOnceAlsoWithAStoredNumberBeyondTheList) {
    Write({{{Cops, 5}}});
    Wealth::Total().OnGainedMissionReward(0);
    // The stored place is far beyond the list, which has one mission. The reward of that mission
    // is marked as gained, so nothing may be paid for it again.
    MissionUserData::Save(MissionUserData(SplitedInt32(1000, 0)));
    MissionRewards::PayDue();
    EXPECT_EQ(Money::CurrentBucks(), 0);

    const auto pay = [] { return MissionController::CurrentMission().PayOnce([](const auto&) {}); };
    EXPECT_TRUE(pay());
    EXPECT_FALSE(pay());
}

TEST_F(MissionTest, IsAnnouncedOnceAlsoWhenListenersCount) {
    Write({{{Cops, 5}}, {}, {{Cops, 5}}});
    std::vector<int> completed;
    MissionController::MissionCompleted()
        .Subscribe([&](Mission& mission) {
            completed.push_back(mission.Number());
            // Scoring and checking from inside the announcement leads back into the completion
            // check. The mission must already count as announced by then, or its number would be
            // listed twice.
            Wreck(1);
            MissionController::CheckCompletion();
        })
        .KeepForever();
    Ride([] { Wreck(5); });
    EXPECT_THAT(completed, ElementsAre(0));
    // Paying the first mission brings up the empty one, which is due at once and is paid in the
    // same loop. The third then waits for its cars.
    EXPECT_EQ(PayDue(), 2) << "one without quests is done at once";
    EXPECT_THAT(completed, ElementsAre(0, 1));

    MissionController::SkipMission();
    EXPECT_THAT(completed, ElementsAre(0, 1, 2));
}

TEST_F(MissionTest, EndsWhereThePlayerHasToArrive) {
    Write({{{Cops, 5}}});
    MissionSettings::Current().missions[0].allowAutoCompletion = false;
    int completed = 0;
    MissionController::MissionCompleted().Subscribe([&](Mission&) { ++completed; }).KeepForever();
    Scenes::Create("ride");
    auto* finish = SceneObject::Create("Finish")->Add<MissionCompleter>();
    int activated = 0;
    finish->Activated().Subscribe([&] { ++activated; }).KeepForever();
    // Filling the quests activates the finish but doesn't complete the mission, so nothing is due
    // until the finish allows it.
    Ride([] { Wreck(5); });
    EXPECT_EQ(activated, 1);
    EXPECT_EQ(completed, 0);
    EXPECT_EQ(PayDue(), 0);
    finish->AllowCompleteMission();
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(PayDue(), 1);
}

TEST_F(MissionTest, EndlessOnesFollowFromTheirNumbers) {
    SubtractiveRandom random(0);
    EXPECT_EQ(random.Next(), 1559595546);
    EXPECT_EQ(random.Next(), 1755192844);
    EXPECT_EQ(random.Next(), 1649316166);

    RandomMissionSettings settings;
    // The quest at index i asks for i, so the required values that come back show which index was
    // drawn from each pool.
    for (auto* pool : {&settings.slot1Quests, &settings.slot2Quests, &settings.slot3Quests})
        for (std::int16_t i = 0; i < 10; ++i) pool->emplace_back(Cops, i);
    const auto drawn = [&](int number) {
        std::vector<int> indices;
        for (const auto& quest : RandomMissionGenerator::Default().GetMissionInfo(number, settings).quests)
            indices.push_back(quest.GetRequiredValue());
        return indices;
    };
    EXPECT_THAT(drawn(0), ElementsAre(2, 6, 8));
    // The draw repeats: these two numbers are 72 apart and give the same quests.
    EXPECT_EQ(drawn(5), drawn(77));
    EXPECT_EQ(RandomMissionGenerator::Default().GetMissionInfo(42, {}).name, "Random #042");

    Write({{{Cops, 5}}});
    SplitedInt32 place;
    MissionSettings::Current().GetMission(4, place);
    // A place has two parts, the number of listed missions passed and the number of endless ones
    // after them: 4 is 1 + 3.
    EXPECT_EQ(place, SplitedInt32(1, 3));
    EXPECT_THROW(MissionSettings::Current().GetMission(-1, place), OutOfRangeError);

    Ride([] { Wreck(5); });
    EXPECT_EQ(PayDue(), 1);
    MissionController::DevOnlyComplete();
    // The listed mission was paid and the first endless one was completed by hand, so the second
    // endless one is stored as current.
    EXPECT_EQ(MissionUserData::Load().levelData, SplitedInt32(1, 1));
}
