#include <gmock/gmock.h>

#include "GameTest.h"
#include "app/profile/Profile.h"
#include "app/start/Wiring.h"
#include "core/storage/SaveLoader.h"
#include "economy/display/RewardBundle.h"
#include "economy/wallet/Wealth.h"
#include "scoring/EarlierRun.h"
#include "scoring/profile/ProfileUpdater.h"
#include "scoring/sheets/Score.h"

using namespace Vrumble;
using testing::HasSubstr;

namespace {

class ProfileUpdaterTest : public GameTest {
protected:
    ProfileUpdaterTest() { Wiring::Connect(); }

    static void Store(int apiVersion) {
        SaveLoader::SaveText("Wealth.json", R"({"Money": {"wallet": {"Money.Bucks": 120}}})");
        SaveLoader::SaveText("Profile.json", R"({"name": "Ann", "apiVersion": )" + std::to_string(apiVersion) + "}");
    }
};

}  // namespace

TEST_F(ProfileUpdaterTest, BucksAreMultipliedOnce) {
    Store(4);
    PlayAndKill(&Profile::Initialize);
    Profile::Initialize();
    EXPECT_EQ(Money::CurrentBucks(), 1200);
}

TEST_F(ProfileUpdaterTest, APlayerOfFormat4KeepsTheScores) {
    Store(4);
    SaveLoader::SaveText("Score.json", R"({"Total": {"stats": {"Die": 2}}})");
    Profile::Initialize();
    EXPECT_THAT(SaveLoader::LoadText("Profile.json"), HasSubstr("\"apiVersion\": 6"));
    EXPECT_EQ(ScoreSystem::Score::GetTotal("Die"), 2);
    EXPECT_EQ(ProfileUpdater::UpdateRewards(), nullptr);
}

TEST_F(ProfileUpdaterTest, TheOldestPlayersBeginAnewWithAGift) {
    Store(0);
    SaveLoader::SaveText("Score.json", R"({"Total": {"stats": {"Die": 2}}})");
    Profile::Initialize();
    EXPECT_EQ(ScoreSystem::Score::GetTotal("Die"), 0);
    EXPECT_EQ(Profile::TutorialStep(), 12);
    EXPECT_EQ(Money::Get(WealthType::Money::Gold), 100);
    EXPECT_TRUE(Wealth::Total().GetGarage().IsCarOpened("Brazzock"));
    ASSERT_TRUE(ProfileUpdater::UpdateRewards());
    EXPECT_EQ(ProfileUpdater::UpdateRewards()->FacialShowable()->Info(), "A gift for our first players");
    EXPECT_THAT(SaveLoader::LoadText("QuestData.json"), HasSubstr("vrumble.lamppost"));
}
