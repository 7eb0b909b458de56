/*
 * Takes game modes through their life without a ride's scene: Init, Start, perhaps GameOver, and
 * Exit. Make() builds a mode from a name and a JSON text, so each test sets just the fields it is
 * about. The checks then cover the restored alert setting, the single end, the unlocking by
 * rewards and the lookup by name.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "core/settings/Settings.h"
#include "economy/wallet/Wealth.h"
#include "engine/assets/Assets.h"
#include "engine/types/Json.h"
#include "ride/GamemodeSettings.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {
namespace {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

class GameModeTest : public GameTest {
protected:
    /// As designers write it.
    static GameMode& Make(const std::string& name, const std::string& fields) {
        auto& mode = *Assets::Create<GameMode::None>(name);
        mode.SetData(fields);
        return mode;
    }
};

TEST_F(GameModeTest, WithoutAlertsGivesThePlayersOwnChoiceBack) {
    // Exit has to restore the setting whether or not GameOver came before it, so both ways are
    // tried with both choices.
    for (const bool choice : {true, false}) {
        for (const bool isPlayedToTheEnd : {true, false}) {
            GameMode& mode = Make("Quiet", R"({"allowFrontalAlert": false})");
            Settings::SetAllowCollisionAler(choice);
            mode.Init();
            mode.Start();
            // Changes the setting in the middle of the game. With a choice of true, the check
            // passes only if the mode puts back the value from before its start.
            Settings::SetAllowCollisionAler(false);
            if (isPlayedToTheEnd) mode.GameOver();
            mode.Exit();
            EXPECT_EQ(Settings::AllowCollisionAler(), choice) << isPlayedToTheEnd;
        }
    }
}

TEST_F(GameModeTest, EndsOnce) {
    GameMode& mode = Make("Any", "{}");
    int ends = 0;
    mode.OnGameOver().Subscribe([&] { ++ends; }).KeepForever();
    mode.Init();
    EXPECT_FALSE(GameMode::IsPlaying());
    mode.Start();
    EXPECT_TRUE(GameMode::IsPlaying());
    StepSeconds(2);
    mode.GameOver();
    // A crash that is reported after the end must not end the game again: both the event and
    // PlayGames stay at 1.
    mode.OnPlayerDefinitelyCrashed();
    StepSeconds(2);
    EXPECT_FALSE(GameMode::IsPlaying());
    // The clock stops with the game, so just the first 2 of the 4 seconds count.
    EXPECT_NEAR(GameMode::TimeSinceStart(), 2, 0.02);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(Score::GetTotal(ScoreType::PlayGames), 1);
}

TEST_F(GameModeTest, IsUnlockedByTheRewardOfTheLevelBefore) {
    EXPECT_TRUE(Make("Free", R"({"requiredTimelineLevel": -1})").IsUnlocked());
    const GameMode& locked = Make("Locked", R"({"requiredTimelineLevel": 3})");
    EXPECT_FALSE(locked.IsUnlocked());
    // The reward of level 2 is what opens a mode that requires level 3.
    Wealth::Total().OnGainedMissionReward(2);
    EXPECT_TRUE(locked.IsUnlocked());
}

TEST_F(GameModeTest, FirstOneStandsInForAnUnknownName) {
    const GamemodeSettings& settings = GamemodeSettings::Current();
    // The lookup falls back to the first mode, but the unknown name itself does not count as
    // unlocked.
    EXPECT_EQ(settings.Find("retired"), settings.Modes().front().Get());
    EXPECT_FALSE(settings.IsUnlockedMode("retired"));
    EXPECT_TRUE(settings.IsUnlockedMode("Survival"));
}

}  // namespace
}  // namespace Vrumble
