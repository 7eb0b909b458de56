/*
 * Checks how a daily mission is drawn from the pool of quest kinds, how its progress reaches the
 * disk and how the calendar of daily presents repeats. Tests replace the pool where they need
 * known quests, then drive rides and score events by hand. MissionController holds today's
 * mission, while ProgressOnDisk loads the file anew, so the two can be compared at any moment. The
 * last test covers the side quests of QuestService, which fill slots and remember earlier amounts.
 */
#include <gmock/gmock.h>
#include <algorithm>
#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "GameTest.h"
#include "core/storage/SaveLoader.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/math/Random.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/time/DateTime.h"
#include "engine/types/Json.h"
#include "ride/GameMode.h"
#include "scoring/EarlierRun.h"
#include "scoring/daily/DailyBonusSettings.h"
#include "scoring/daily/DailyMission.h"
#include "scoring/daily/DailyMissionController.h"
#include "scoring/daily/DailyMissionGenerator.h"
#include "scoring/daily/DailyQuest.h"
#include "scoring/daily/RandomDailyMissionSettings.h"
#include "scoring/missions/MissionController.h"
#include "scoring/quests/Quest.h"
#include "scoring/quests/QuestService.h"
#include "scoring/quests/QuestSettings.h"
#include "scoring/quests/SerializableQuest.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {
namespace {

using ScoreSystem::QuestSettings;
using ScoreSystem::Score;
using ScoreSystem::ScoreType;
using testing::ElementsAre;

class DailyMissionTest : public GameTest {
protected:
    /// Each kind asks for 10, 20 or 30.
    static void SetPool(const std::vector<std::string>& kinds) {
        // This changes the current settings themselves, so the mission has to be created after the
        // call.
        auto& pool = QuestSettings::Current().dailyMissionSettings.quests;
        pool.clear();
        for (const std::string& kind : kinds)
            pool.push_back(PlainJson::Read<RandomDailyMissionSettings::Record>(
                R"({ "typeName": ")" + kind + R"(", "baseRequired": 10, "mediumRequired": 20, "hardRequired": 30 })"));
    }
    static std::vector<std::string> Describe(const DailyMission& mission) {
        std::vector<std::string> quests;
        for (const DailyQuestPointer& quest : mission.Quests())
            quests.push_back(Format("{0} {1}", quest->GetQuest().TypeName(), quest->GetQuest().Required()));
        return quests;
    }
    static DailyMission& Today() { return *MissionController::Daily().CurrentMission(); }
    // Reads the saved mission into a new object, so progress that is only in memory doesn't show.
    // It looks at the first quest alone, hence the pools of a single kind in the tests that use
    // it.
    static std::int64_t ProgressOnDisk() {
        return DailyMission::LoadOrCreate()->Quests()[0]->GetQuest().CurrentScore();
    }
};

TEST_F(DailyMissionTest, TakesTheFirstKindThatFitsAndEachPrefixOnce) {
    SetPool({"kill.cop_car", "kill.zombie", "vrumble.billboard", "collect.pizza", "environment.drop_donut", "play.game",
             "Survive"});
    // Takes the generator by value, so trying a seed uses up nothing. The array serves only to
    // count six draws, all of which must give index 0 of the seven kinds.
    const auto startsAtZero = [](Random random) {
        return std::ranges::all_of(std::array<int, 6>(), [&](int) { return random.Below(7) == 0; });
    };
    // About one seed in 7^6 = 117649 fits, so the search takes many rounds but is quick and finds
    // the same seed every time.
    std::uint64_t seed = 0;
    while (!startsAtZero(Random(seed))) ++seed;
    Random::Shared() = Random(seed);

    const DailyMissionPointer mission = QuestSettings::Current().CreateDailyMission();
    // Each draw starts at the first kind and moves on to one whose prefix is still free, so
    // "kill.zombie" is passed over after "kill.cop_car". The amount depends on the slot: two easy
    // quests, two medium ones and a hard one.
    EXPECT_THAT(Describe(*mission), ElementsAre("kill.cop_car 10", "vrumble.billboard 10", "collect.pizza 20",
                                                "environment.drop_donut 20", "play.game 30"));
    EXPECT_EQ(mission->DueTime(), DateTime::Now().Date() + TimeSpan::FromDays(1));

    // Only "Survive" has a prefix that isn't in use, and it takes over the medium amount of slot
    // 2. The slots run from 0 to 4, so 5 is out of range.
    mission->RecreateQuest(2);
    EXPECT_EQ(Describe(*mission)[2], "Survive 20");
    EXPECT_THROW(mission->RecreateQuest(5), OutOfRangeError);
}

TEST_F(DailyMissionTest, TheGamesOwnPoolAlwaysHasFiveQuestsAndASwap) {
    for (int day = 0; day < 100; ++day) {
        const DailyMissionPointer mission = QuestSettings::Current().CreateDailyMission();
        ASSERT_EQ(mission->Quests().size(), 5u);
        // A swap needs a kind beyond the five in the mission, so the pool must hold more than just
        // enough prefixes. The index goes round all five slots.
        ASSERT_TRUE(mission->RecreateQuest(day % 5));
    }
    // Random draws could miss a broken record, so each one is also turned into a quest directly.
    for (const auto& record : QuestSettings::Current().dailyMissionSettings.quests)
        EXPECT_TRUE(record.ToQuest()) << record.TypeName();
}

TEST_F(DailyMissionTest, ASmallPoolGivesFewerQuestsAndNothingForFree) {
    SetPool({"kill.cop_car", "kill.zombie", "collect.pizza", "no.such_kind"});
    for (int draw = 0; draw < 2; ++draw) {
        const DailyMissionPointer mission = QuestSettings::Current().CreateDailyMission();
        const std::vector<std::string> quests = Describe(*mission);
        // The two "kill" kinds share a prefix and the last name is no known kind, which leaves two
        // quests. With nothing to swap in, RecreateQuest returns false and must leave the mission
        // as it was.
        EXPECT_EQ(quests.size(), 2u);
        EXPECT_FALSE(mission->RecreateQuest(0));
        EXPECT_EQ(Describe(*mission), quests);
    }
    SetPool({});
    // In a mission without quests, "all quests are done" holds trivially, and that must not pay
    // out.
    EXPECT_FALSE(QuestSettings::Current().CreateDailyMission()->HasUnclaimedReward());
}

TEST_F(DailyMissionTest, ARideWritesOnceASecondAndAtOnceWhenItMatters) {
    SetPool({"kill.zombie"});
    // Puts a mission with no progress on the disk, against which the later writes are measured.
    Today().Save();
    GameMode::None ride;
    ride.Init();
    ride.Start();
    const auto count = [](std::uint32_t amount) { Score::Achieve(ScoreType::DestroyZombie, amount); };

    count(1);
    StepSeconds(0.9);
    count(1);
    // After 0.9 s nothing has been written. At 1.1 s both counts arrive in one write, and the next
    // ones are written at once because the ride or the application ends.
    EXPECT_EQ(ProgressOnDisk(), 0);
    StepSeconds(0.2);
    EXPECT_EQ(ProgressOnDisk(), 2);
    count(1);
    MissionController::OnGameOver(1);
    EXPECT_EQ(ProgressOnDisk(), 3);
    count(1);
    Application::Quitting().Raise();
    EXPECT_EQ(ProgressOnDisk(), 4);
    // This brings the quest from 4 to the 10 it asks for, and completion is written without
    // waiting.
    count(6);
    EXPECT_EQ(ProgressOnDisk(), 10);

    // Keeps the old mission alive after the controller has moved on to a new one. The 0 read below
    // is the new mission's progress, which the old one must not overwrite.
    const DailyMissionPointer replaced = MissionController::Daily().CurrentMission();
    MissionController::Daily().OnCompletedAndGainedRewards();
    replaced->OnAllGained();
    EXPECT_EQ(ProgressOnDisk(), 0) << "a replaced mission saves no more";
}

TEST_F(DailyMissionTest, ARideCountsAsPlayedAlsoWhenItEndsWithItsMission) {
    SetPool({"play.game"});
    GameMode::None ride;
    ride.Init();
    ride.Start();
    // The mission is gone before the ride is over, yet the ride must still count, and exactly
    // once.
    MissionController::SkipMission();
    ride.GameOver();
    EXPECT_EQ(Today().Quests()[0]->GetQuest().CurrentScore(), 1);
}

TEST_F(DailyMissionTest, EachQuestGoesOnInTheNextRideAndStaysDone) {
    SetPool({"Survive"});
    // Each ride adds 6 s: the first gives 6, the second would give 12 but stops at the required
    // 10, and the third leaves it there.
    for (const int done : {6, 10, 10}) {
        GameMode::None ride;
        ride.Init();
        ride.Start();
        for (int second = 0; second < 6; ++second) Score::Achieve(ScoreType::Survive, 1);
        ride.GameOver();
        MissionController::OnGameOver(1);
        Score::SetCurrentAsPrevious();
        EXPECT_EQ(ProgressOnDisk(), done);
    }
}

TEST_F(DailyMissionTest, ADamagedFileIsReportedAndGivesANewMission) {
    // The text breaks off inside a key, so it can't be parsed. The listener has to be in place
    // before Today is called, since the file is read there.
    SaveLoader::SaveText(DailyMission::kFileName, R"({ "dueTime": "2026-06-02T00:00:00+00:00", "quests": [{ "quest)");
    int reports = 0;
    const Disposable listening =
        Console::Written().Subscribe([&](const Console::Message& message) { reports += message.type != LogType::Log; });
    EXPECT_EQ(Today().Quests().size(), 5u);
    EXPECT_GT(reports, 0);
    listening.Dispose();
}

TEST_F(DailyMissionTest, TheSecondWeekOfPresentsRepeats) {
    DailyBonusSettings& settings = DailyBonusSettings::Current();
    const DailyBonusSettings::Strip rewards = settings.rewards;
    ASSERT_EQ(rewards.size(), 14u);
    // The first 14 days go straight through the rewards, then the index is 7 + day % 7: day 20
    // gives 7 + 6 = 13 and day 21 is back at 7. A negative day gives the first reward.
    for (const auto& [day, index] : {std::pair(0, 0), {6, 6}, {7, 7}, {13, 13}, {14, 7}, {20, 13}, {21, 7}, {-1, 0}})
        EXPECT_EQ(settings.GetRewardAtDay(day), rewards[std::size_t(index)].Get()) << day;
    EXPECT_EQ(settings.GetRewards(6).back().Get(), rewards[6].Get());
    EXPECT_EQ(settings.GetRewards(7).front().Get(), rewards[7].Get());

    // With nine rewards, day 12 points past the end and gets index 8.
    settings.rewards.resize(9);
    EXPECT_EQ(settings.GetRewardAtDay(12), rewards[8].Get()) << "a day without a reward gives the last one";

    // The calendar begins anew after as many days as it shows.
    for (const std::size_t count : {5, 9, 14, 20}) {
        // The full list is put back first, as the round before may have shortened it. A count of
        // 20 is filled up with copies of the first reward.
        settings.rewards = rewards;
        settings.rewards.resize(count, rewards[0]);
        for (settings.repeatOffset = 0; settings.repeatOffset <= 7; settings.repeatOffset += 7)
            for (int day = 0; day < 30; ++day) {
                const DailyBonusSettings::Strip shown = settings.GetRewards(day);
                // The place of a day in the strip shown must hold the very reward that the day
                // pays, for both repeat offsets.
                ASSERT_EQ(shown.at(std::size_t(day) % shown.size()).Get(), settings.GetRewardAtDay(day))
                    << day << " of " << count;
            }
    }
}

TEST_F(DailyMissionTest, SideQuestsFillTheirSlotsAndKeepTheBestAmount) {
    ScoreSystem::QuestService service;
    const ScoreSystem::Quest kept = *service.GetActiveQuest(1);
    const ScoreType& kind = *service.GetActiveQuest(0)->Type();
    // The larger amount comes first on purpose: 40 is the step after the best, 35, and the later
    // 20 must not lower it.
    for (const int required : {35, 20}) {
        service.GetActiveQuest(0)->ChangeRequired(required);
        service.GetActiveQuest(0)->IncreaseToCompletion();
        service.Completed(0);
    }
    EXPECT_EQ(service.GenerateQuest(kind).Required(), 40);
    // Only the completed slot 0 gets a new quest. Slot 1 must still equal the copy taken at the
    // start.
    service.FillActiveQuests();
    EXPECT_FALSE(service.IsSatisfied(0));
    EXPECT_EQ(*service.GetActiveQuest(1), kept);

    // All that there is to draw is taken already.
    QuestSettings::Current().dailies.assign(5, {kept.TypeName(), 5});
    EXPECT_TRUE(ScoreSystem::QuestService().GenerateRandomQuest());
}

}  // namespace

}  // namespace Vrumble
