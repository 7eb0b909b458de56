/*
 * Checks the rules of a league against a clock that the tests move: when it ends, how many bots
 * join its table, how their scores grow and what its places win. A test first joins a league,
 * which sets the id and the end time, and then advances the clock before it asks for bots. The
 * last two tests need no clock: one reads rewards from the settings, the other updates a stored
 * profile.
 */
#include <gmock/gmock.h>
#include <algorithm>
#include <cstdint>
#include <functional>
#include <string>

#include "GameTest.h"
#include "core/formats/FormatHelper.h"
#include "core/storage/SaveLoader.h"
#include "economy/garage/Garage.h"
#include "economy/rewards/ComplexReward.h"
#include "engine/time/DateTime.h"
#include "scoring/league/LeagueBotsHelper.h"
#include "scoring/league/LeagueContestant.h"
#include "scoring/league/LeagueData.h"
#include "scoring/league/LeagueSettings.h"
#include "scoring/profile/ProfileUpdater.h"

namespace Vrumble {
namespace {

class LeagueRulesTest : public GameTest {
protected:
    /// Joins a league at the start of its first hour.
    static void Join(std::int32_t id) {
        LeagueData::Current().SetID(id);
        LeagueData::Current().SetEndtime(DateTime::UnixNow() + LeagueData::TotalLeagueDuration());
    }
    // The table handed in is empty, so the sum holds the bots' scores alone. Asking isn't a mere
    // look: what a high level has raised stays raised for later calls.
    static int BotPoints(int level) {
        int sum = 0;
        for (const LeagueContestant& bot : LeagueBotsHelper::AddBots({}, level)) sum += bot.score;
        return sum;
    }
};

// The minutes are dropped first: 10:20 counts as 10:00, and 25 hours later it is 11:00 on the next
// day.
TEST_F(LeagueRulesTest, ALeagueEnds25HoursAfterTheStartOfItsHour) {
    EXPECT_EQ(FormatHelper::CreateDateFromUnix(LeagueData::CreateEndTime(DateTime(2026, 6, 1, 10, 20))),
              DateTime(2026, 6, 2, 11));
}

TEST_F(LeagueRulesTest, BotsFillThinTablesAfterTheFirstHour) {
    // The bounds change between 3 and 4 players and again between 8 and 9, so both sides of each
    // step are tried.
    const struct {
        std::size_t players, fewestBots, mostBots;
    } cases[] = {{0, 10, 15}, {3, 10, 15}, {4, 4, 7}, {8, 4, 7}, {9, 0, 0}};
    for (const auto& [players, fewestBots, mostBots] : cases) {
        Join(int(players));
        // The first hour includes its last second: at 3600 there are no bots yet, at 3601 there
        // are.
        clock.Advance(3600);
        EXPECT_EQ(LeagueBotsHelper::AddBots(LeagueTable(players), 1).size(), players);
        clock.Advance(1);
        const LeagueTable table = LeagueBotsHelper::AddBots(LeagueTable(players), 1);
        EXPECT_THAT(table.size() - players, testing::AllOf(testing::Ge(fewestBots), testing::Le(mostBots))) << players;
        EXPECT_TRUE(std::ranges::is_sorted(table, std::greater(), &LeagueContestant::score));
    }
}

TEST_F(LeagueRulesTest, BotsGrowWithTheLevelUntilTheLastEighth) {
    Join(1);
    clock.Advance(10 * 3600);
    const int start = BotPoints(0);
    EXPECT_EQ(BotPoints(0), start);
    const int grown = BotPoints(2);
    // An empty table gets at least 10 bots, so this asks for 980 points a bot on average.
    EXPECT_GE(grown, 10 * 980);
    EXPECT_EQ(BotPoints(0), grown) << "scores never fall";
    // The league lasts 25 hours, which is 90000 seconds, and an eighth of that is 11250. The clock
    // now stands exactly where the last eighth begins, and even level 9 adds nothing.
    clock.Advance(15 * 3600 - 11250);
    EXPECT_EQ(BotPoints(9), grown);
}

TEST_F(LeagueRulesTest, OnlyTheWinnersOfATopLeagueGetItsCar) {
    // Places count from 0: at level 2 the index 4 still wins the car and the index 5 doesn't.
    const struct {
        int level, placeIndex;
        std::string car;
        std::int64_t amount;
    } cases[] = {{0, 0, "", 10},   {2, 0, "Car.Mamba", 10}, {2, 4, "Car.Mamba", 300},    {2, 5, "", 100},
                 {7, 1, "", 1000}, {30, 0, "", 60},         {32, 0, "Car.Vectorean", 60}};
    for (const auto& [level, placeIndex, car, amount] : cases) {
        const ComplexReward reward = LeagueSettings::Current().GetLeagueByIndex(level).GetFullReward(placeIndex);
        EXPECT_EQ(reward.HasUnique() ? reward.Unique()->RewardName() : "", car) << level << ", " << placeIndex;
        EXPECT_EQ(reward.Basic()->Amount(), amount) << level << ", " << placeIndex;
    }
}

TEST_F(LeagueRulesTest, AnOldProfileGetsTheCarsOfTheGroupsThatItHasPassed) {
    SaveLoader::SaveText("LeagueData.json", R"({ "league_id": -1, "level": 7, "endtime": 0 })");
    ProfileUpdater::Update(1);
    EXPECT_TRUE(Garage::IsCarOpened("Mamba") && Garage::IsCarOpened("Molerat"));
    EXPECT_FALSE(Garage::IsCarOpened("Loverboy"));
}

}  // namespace

}  // namespace Vrumble
