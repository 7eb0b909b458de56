/*
 * Plays a Survival ride and counts the stars that PursuitRankProgress lights as the pursuit gets
 * hotter. Rank comes from time and from points; the display follows it star by star until the end
 * of the game hides it.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/ui/UiTest.h"
#include "ride/flow/GameService.h"
#include "ride/modes/Survival.h"
#include "ride/police/Pursuit.h"
#include "ui/framework/bars/ItemsProgressbar.h"
#include "ui/ride/hud/PursuitRankProgress.h"

namespace Vrumble {
namespace {

class PursuitRankTest : public UiTest {
protected:
    // The condition is added as 0 or 1, so just active images named "Lit" count.
    int CountLit() {
        int count = 0;
        for (const SpriteImage* star : view.Owner().GetAllInChildren<SpriteImage>(true))
            count += star->Name() == "Lit" && star->Owner().IsActiveSelf();
        return count;
    }

    PursuitRankProgress& view =
        *Instantiate(*Assets::Load<SceneObject>("Prefabs/Ride/PursuitRank"), &canvas)->Get<PursuitRankProgress>();
    Survival& mode = *Assets::Create<Survival>("Survival");
};

TEST_F(PursuitRankTest, EachRankLightsAStar) {
    Step();
    EXPECT_EQ(CountLit(), 0);
    mode.Init();
    mode.Start();
    // The first rank is reached at 50 seconds.
    StepSeconds(49.9);
    EXPECT_EQ(CountLit(), 0);
    StepSeconds(0.2);
    EXPECT_EQ(CountLit(), 1);

    // Enough for two ranks at once, but the second star has to wait its turn.
    Pursuit::GainPoints(220);
    Step(2);
    EXPECT_EQ(CountLit(), 2) << "one at a time";
    Step(2);
    EXPECT_EQ(CountLit(), 3);

    Pursuit::GainPoints(5000);
    // Far more points than ranks: the row stops at five.
    Step(20);
    EXPECT_EQ(CountLit(), 5);
    GameService::OnShowGameover().Raise();
    EXPECT_FALSE(view.Owner().IsActiveSelf());
}

}  // namespace
}  // namespace Vrumble
