/*
 * Sends the score of a ride to a fake server and follows the returned world rank into Score and
 * the stored preferences.
 */
#include "app/online/FakeServer.h"
#include "app/online/OnlineTest.h"
#include "core/storage/CustomPrefs.h"
#include "scoring/sheets/Score.h"

using namespace Vrumble;
using namespace Vrumble::ScoreSystem;

TEST_F(OnlineTest, TheServerRanksARide) {
    FakeServer server;
    PointSettingsTo(server.Port());
    server.SetAnswer(R"({"status": "success", "response": {"total_score": 8, "world_rank": 7}})");
    Score::CurrentGame().stats = {{"earn.vrumble_points", 8}};
    Score::SendCurrentGameProgress();
    // The answer arrives during later steps, so right after sending the rank is still unknown,
    // which reads as -1.
    EXPECT_EQ(Score::WorldRank(), -1);
    RunUntil([] { return Score::WorldRank() == 7; });
    EXPECT_THAT(server.TakeQuestions(), testing::ElementsAre(testing::HasSubstr("score=8&")));
    EXPECT_EQ(CustomPrefs::GetInt("cached_world_rank"), 7);
}
