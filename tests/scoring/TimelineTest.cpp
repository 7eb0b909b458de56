#include <gmock/gmock.h>

#include "GameTest.h"
#include "economy/wallet/Wealth.h"
#include "scoring/sheets/Score.h"
#include "scoring/timeline/TimelineSettings.h"

using namespace Vrumble;

namespace {

class TimelineTest : public GameTest {
protected:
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
    for (const auto& [points, index, level] :
         {Case{0, 0, 0}, {50, 0, 0.5f}, {100, 1, 1}, {130, 1, 1.5f}, {279, 2, 2.9916666f}, {5000, 2, 3}}) {
        FloatSpan bounds;
        EXPECT_EQ(settings.GetLevelIndex(points), index) << points;
        EXPECT_FLOAT_EQ(settings.LevelOf(points, bounds), level) << points;
    }
    EXPECT_FALSE(settings.IsLevelAchieved(2, 5000));
    EXPECT_TRUE(settings.IsValueBetweenLevels(150, 0, 1));
    EXPECT_FALSE(settings.IsValueBetweenLevels(160, 0, 1));

    ScoreSystem::Score::Total().stats = {{"earn.vrumble_points", 200}};
    EXPECT_EQ(settings.GetCurrentProgressLabelText(), "200 / 280");
    Wealth::Total().OnGainedTimelineReward(0);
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
