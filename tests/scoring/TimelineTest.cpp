/*
 * Checks how points turn into timeline levels, what a timeline reward hands out, and how a leader
 * board sorts and trims its players. The level tests replace the items of the shared settings and
 * then ask them about given points or about the total score. The reward test starts from Gain and
 * follows its effects into the wallet, the garage and the list of things to show.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "economy/wallet/Wealth.h"
#include "scoring/race/LeaderBoard.h"
#include "scoring/sheets/Score.h"
#include "scoring/timeline/TimelineSettings.h"

using namespace Vrumble;

namespace {

class TimelineTest : public GameTest {
protected:
    // A reference, not a copy: what a test changes here is seen by all code that reads the current
    // settings.
    TimelineSettings& settings = TimelineSettings::Current();
};

}  // namespace

TEST_F(TimelineTest, LevelsFollowFromPoints) {
    settings.items = {{"a", 100, {}}, {"b", 160, {}}, {"c", 280, {}}};
    struct Case {
        std::int64_t points;
        int index;
        float level;
    };
    // The fraction is the way from one threshold to the next: 130 lies 30 of 60 points past the
    // 100 of level 1, which gives 1.5. Past the last threshold the index stays at 2 and the level
    // at 3.
    for (const auto& [points, index, level] :
         {Case{0, 0, 0}, {50, 0, 0.5f}, {100, 1, 1}, {130, 1, 1.5f}, {279, 2, 2.9916666f}, {5000, 2, 3}}) {
        FloatSpan bounds;
        EXPECT_EQ(settings.GetLevelIndex(points), index) << points;
        EXPECT_FLOAT_EQ(settings.LevelOf(points, bounds), level) << points;
    }
    EXPECT_FALSE(settings.IsLevelAchieved(2, 5000));
    EXPECT_TRUE(settings.IsValueBetweenLevels(150, 0, 1));
    // The upper threshold is excluded: 160 already belongs to the next level.
    EXPECT_FALSE(settings.IsValueBetweenLevels(160, 0, 1));

    ScoreSystem::Score::Total().stats = {{"earn.vrumble_points", 200}};
    EXPECT_EQ(settings.GetCurrentProgressLabelText(), "200 / 280");
    Wealth::Total().OnGainedTimelineReward(0);
    // With 200 points the thresholds 100 and 160 are passed, so two rewards wait and both must be
    // taken.
    EXPECT_TRUE(settings.HasUnclaimedRewards());
    Wealth::Total().OnGainedTimelineReward(1);
    EXPECT_FALSE(settings.HasUnclaimedRewards());
}

TEST_F(TimelineTest, WithoutLevelsThePlayerIsAtTheFirst) {
    settings.items.clear();
    FloatSpan bounds;
    EXPECT_EQ(settings.GetLevelIndex(500), 0);
    EXPECT_EQ(settings.LevelOf(500, bounds), 0);
    EXPECT_EQ(settings.GetCurrentProgressPercent(), 0);
    EXPECT_EQ(settings.GetCurrentProgressLabelText(), "00 / 00");
    EXPECT_EQ(settings.GetRewardAt(0), nullptr);
}

TEST_F(TimelineTest, ALevelTellsWhatItHasBrought) {
    TimelineReward reward;
    reward.wealthRewards = {{WealthType::Stuff::Blueprints, 20}, {WealthType::Money::Gold, 5}};
    reward.uniqueRewards.emplace_back("Car.Mamba");
    reward.Gain();
    EXPECT_EQ(Money::Get(WealthType::Money::Gold), 5);
    EXPECT_TRUE(Garage::IsCarOpened("Mamba"));
    ASSERT_EQ(reward.ShowableRewardInfo.size(), 2u) << "the gold, and the blueprints of the only car by then";
    EXPECT_EQ(reward.ShowableRewardInfo[1]->Info(), "20");

    const auto asset = reward.CreateScriptableReward();
    auto* pack = dynamic_cast<IComplexReward*>(asset.get());
    ASSERT_TRUE(pack);
    EXPECT_EQ(pack->Content().size(), 3u);
}

TEST_F(TimelineTest, RanksPlayersByPlaceThenByPoints) {
    LeaderBoard board{.users = {{2, "Cy", 10}, {1, "Bo", 5}, {1, "Ann", 7, true}}};
    EXPECT_EQ(board.GetPlayerRank(), 1);
    EXPECT_THAT(board.GetInfo(), testing::EndsWith("\nAnn (you) -- 7\nBo -- 5\nCy -- 10"));
    EXPECT_EQ(LeaderBoard().GetPlayerRank(), 0);

    // The calls above have sorted the users in place, so the front is Ann now and the back is Cy.
    board.users.front().is_player = false;
    board.users.back().is_player = true;
    // The player is kept on top of the best one, so only Bo drops out.
    board.KeepBest(1);
    EXPECT_THAT(board.GetInfo(), testing::EndsWith("\nAnn -- 7\nCy (you) -- 10"));
}
