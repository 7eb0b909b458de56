/*
 * Checks that the profile takes played time, crashes and vrumbles from the stored totals, but the
 * best ride from the records: 300 points, not the 900 of the total.
 */
#include "scoring/ProfileInfo.h"

#include "GameTest.h"
#include "core/storage/SaveLoader.h"
#include "scoring/sheets/Score.h"

using namespace Vrumble;

TEST(ProfileInfoTest, TellsTotalsAndTheBestRide) {
    SaveLoader::SaveText("Score.json", R"({ "stats": {
        "Survive": 600, "earn.vrumble_points": 900, "Die": 7, "vrumble.billboard": 4, "vrumble.cone": 5 } })");
    ScoreSystem::Score::Records().stats = {{"earn.vrumble_points", 300}, {"Survive", 90}};
    EXPECT_EQ(ProfileInfo::PlayedTime(), 600);
    EXPECT_EQ(ProfileInfo::MaxSPInRide(), 300);
    EXPECT_EQ(ProfileInfo::Crashes(), 7);
    // The billboard's 4 and the cone's 5; the points aren't of this category.
    EXPECT_EQ(ProfileInfo::VrumbleCount(), 9);
    EXPECT_EQ(ProfileInfo::ScoreWorldRank(), 0);
    ScoreSystem::Score::OnReceiveWorldRank(1204);
    EXPECT_EQ(ProfileInfo::ScoreWorldRank(), 1204);
}
