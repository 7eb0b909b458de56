/*
 * Checks how a stored profile of an older format is brought up to the present one, exactly once,
 * even if the process dies or a save fails. Store writes a wallet with 120 bucks and a profile
 * with the chosen format number, and Profile::Initialize then runs the steps that this format
 * lacks. Runs that have to forget what is in memory go through PlayAndKill, so the next one knows
 * just the disk. A saving fails where a directory takes the name of its temporary file.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "OnDisk.h"
#include "app/profile/Profile.h"
#include "app/start/Wiring.h"
#include "core/storage/SaveBatch.h"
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
    // The killed run has made 1200 of the 120 bucks and stored the new format with them. A second
    // multiplication would give 12000.
    Profile::Initialize();
    EXPECT_EQ(Money::CurrentBucks(), 1200);
}

TEST_F(ProfileUpdaterTest, FormatsThatNeverWereChangeNothing) {
    for (const int apiVersion : {-1, 2147483647}) {
        Store(apiVersion);
        PlayAndKill(&Profile::Initialize);
        // The closing brace is part of the match, as a bare 120 would also be found in 1200.
        EXPECT_THAT(SaveLoader::LoadText("Wealth.json"), HasSubstr("120}")) << apiVersion;
        EXPECT_THAT(SaveLoader::LoadText("Profile.json"), HasSubstr("\"apiVersion\": 6")) << apiVersion;
    }
}

TEST_F(ProfileUpdaterTest, WhatAStepResetsOrMultipliesIsKeptFirst) {
    Store(0);
    const std::string score = R"({"Total": {"stats": {"Die": 2}}})";
    SaveLoader::SaveText("Score.json", score);
    Profile::Initialize();
    EXPECT_EQ(SaveLoader::LoadText("Score.json.before"), score);
    // The character after 120 must not be a zero, or the multiplied 1200 would pass as the old
    // amount.
    EXPECT_THAT(SaveLoader::LoadText("Wealth.json.before"), testing::ContainsRegex("Money.Bucks\": 120[^0]"));
}

TEST_F(ProfileUpdaterTest, AStepWhoseSaveFailsRunsOnceAndIsSavedLater) {
    Store(4);
    const std::filesystem::path obstacle = SaveLoader::GetCombinedPersistentPath("Wealth.json.~new");
    // The wallet is written to this name first, and a directory there makes that fail. The step's
    // result then lives in memory alone.
    std::filesystem::create_directory(obstacle);
    // The format on the disk may lag behind after the failed save, but the later calls must not
    // multiply again.
    for (int use = 0; use < 3; ++use) Profile::Initialize();
    EXPECT_EQ(Money::CurrentBucks(), 1200);
    std::filesystem::remove(obstacle);
    Profile::OnChanged();
    EXPECT_EQ(OnDisk(WealthType::Money::Bucks), 1200);
}

TEST_F(ProfileUpdaterTest, APlayerOfFormat4KeepsTheScores) {
    Store(4);
    SaveLoader::SaveText("Score.json", R"({"Total": {"stats": {"Die": 2}}})");
    Profile::Initialize();
    EXPECT_THAT(SaveLoader::LoadText("Profile.json"), HasSubstr("\"apiVersion\": 6"));
    EXPECT_EQ(ScoreSystem::Score::GetTotal("Die"), 2);
    // The gift goes to older formats, and this player has lost nothing.
    EXPECT_EQ(ProfileUpdater::UpdateRewards(), nullptr);
}

TEST_F(ProfileUpdaterTest, TheOldestPlayersBeginAnewWithAGift) {
    Store(0);
    SaveLoader::SaveText("Score.json", R"({"Total": {"stats": {"Die": 2}}})");
    Profile::Initialize();
    // The old scores are dropped, and the checks below are what the player gets in exchange.
    EXPECT_EQ(ScoreSystem::Score::GetTotal("Die"), 0);
    EXPECT_EQ(Profile::TutorialStep(), 12);
    EXPECT_EQ(Money::Get(WealthType::Money::Gold), 100);
    EXPECT_TRUE(Wealth::Total().GetGarage().IsCarOpened("Brazzock"));
    ASSERT_TRUE(ProfileUpdater::UpdateRewards());
    EXPECT_EQ(ProfileUpdater::UpdateRewards()->FacialShowable()->Info(), "A gift for our first players");
    EXPECT_THAT(SaveLoader::LoadText("QuestData.json"), HasSubstr("vrumble.lamppost"));
}

TEST_F(ProfileUpdaterTest, TheGiftIsGivenOnceWhereverItsSavingIsCutShort) {
    for (const std::string file : {SaveBatch::JournalName, "Profile.json", "Score.json", "Wealth.json"}) {
        // Stored in a process of its own, because this one must not have used the game before it
        // forks. The new wallet has no gold, so what the case before has given is gone.
        PlayAndKill([] { Store(0); });
        const std::filesystem::path obstacle = SaveLoader::GetCombinedPersistentPath(file + ".~new");
        std::filesystem::create_directory(obstacle);
        PlayAndKill(&Profile::Initialize);
        std::filesystem::remove(obstacle);
        // The run before was stopped at one of the four files. This one has to end with 100 gold,
        // whether the gift was already stored (not 200) or not (not 0).
        PlayAndKill(&Profile::Initialize);
        EXPECT_EQ(OnDisk(WealthType::Money::Gold), 100) << file;
    }
}
