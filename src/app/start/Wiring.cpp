/*
 * Fills the hooks through which lower layers ask for what only higher ones know, such as the
 * current mode, the score totals or the window for a reward. The lower layers thus need no include
 * of the higher ones. The hooks look up settings and totals when they are called, so an answer
 * follows later changes. Until `Connect` has run, the defaults answer, such as 0 played days or no
 * mode, so it belongs before the first use of the profile.
 */
#include "app/start/Wiring.h"

#include "app/profile/PlayerRecord.h"
#include "app/profile/Profile.h"
#include "app/ride/RideChoice.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "devtools/console/CheatRegistry.h"
#include "economy/assets/RewardBoxAsset.h"
#include "economy/garage/CarSourceSettings.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Error.h"
#include "ride/GamemodeSettings.h"
#include "ride/StoryModeSettings.h"
#include "ride/modes/Story.h"
#include "ride/modes/Zombie.h"
#include "scoring/league/LeagueData.h"
#include "scoring/missions/MissionSettings.h"
#include "scoring/profile/ProfileUpdater.h"
#include "scoring/rating/RatingInitializer.h"
#include "scoring/sheets/Score.h"
#include "scoring/timeline/TimelineSettings.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/navigation/WindowUnlocks.h"
#include "ui/framework/windows/FreshWindows.h"
#include "ui/menu/settings/SupportWindow.h"
#include "ui/ride/hud/WeaponPresenter.h"
#include "ui/shop/rewards/BundleWindow.h"
#include "ui/shop/rewards/WealthBoxWindow.h"
#include "world/locations/Location.h"

namespace Vrumble {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

namespace {

// Missions without a reward are left out, so a position in this list isn't the index of a mission.
RewardList MissionRewards() {
    RewardList rewards;
    for (const MissionInfo& mission : MissionSettings::Current().missions)
        if (mission.reward) rewards.push_back(Lend<IReward>(*mission.reward));
    return rewards;
}

}  // namespace

void Wiring::Connect() {
    ConnectRides();
    ConnectProgression();
    ConnectRewards();
    ConnectConsole();
    FreshWindows::Watch();
}

void Wiring::ConnectConsole() {
    SupportWindow::Commands() = [](const std::string& message) -> std::optional<SupportWindow::CommandReply> {
        // The empty answer tells the window that the text is no command, as opposed to a command
        // that failed.
        if (!CheatRegistry::IsCheatCommand(message)) return std::nullopt;
        CheatResult result;
        CheatRegistry::TryInvokeCheat(message, result);
        // The error text stays empty when the command threw nothing. An exception becomes text
        // here, so the window needs to know nothing of cheats.
        return SupportWindow::CommandReply{result.response, result.exception ? Describe(result.exception).message : ""};
    };
}

void Wiring::ConnectRewards() {
    RewardShower::Windows() = &BundleWindow::Choose;
    RewardBoxAsset::Opener() = &WealthBoxWindow::Open;
}

void Wiring::ConnectRides() {
    // Asks anew on each call, so a mode chosen later is seen without wiring again.
    RideChoice::Current().mode = [] { return GamemodeSettings::Current().GetCurrentMode(); };
    RideChoice::Current().location = &Location::Current;
    WeaponSystemInstaller::SetManualShootingTest(&WeaponPresenter::IsManualShooting);
    MissionSettings::StoryMission() = [](int index) { return StoryModeSettings::Current().TryGetMission(index); };
    // The pointer form of `dynamic_cast` gives null for other modes instead of throwing, and
    // classes derived from `Zombie` count as well.
    RatingInitializer::Zombies() = {
        .isUnlocked = [] { return GamemodeSettings::Current().IsUnlocked<Zombie>(); },
        .is = [](const Asset& mode) { return dynamic_cast<const Zombie*>(&mode) != nullptr; }};
    Location::StoryLocation() = &Story::RideLocation;
}

void Wiring::ConnectProgression() {
    // Must be set before the profile is loaded. Otherwise a file of format 4 would be marked as
    // format 6 without the update, and later starts would hand 6 to the updater, so the changes
    // would be missed for good.
    Profile::SetUpdater(&ProfileUpdater::Update);

    PlayerRecord& record = PlayerRecord::Current();
    record.crashes = [] { return Score::GetTotal(ScoreType::Die); };
    record.playedRides = [] { return Score::GetTotal(ScoreType::PlayGames); };
    record.playedDays = [] { return Score::GetTotal(ScoreType::PlayedDay); };
    // Adds to the same score that `playedDays` reads, so the day that `PlayedDay::Check` counts
    // shows up in later launch events.
    record.countPlayedDay = [] { Score::Achieve(ScoreType::PlayedDay, 1); };
    record.activeLeague = [] {
        const LeagueData& league = LeagueData::Current();
        // The id is read only while a league is active; otherwise the answer is empty.
        return league.HasActiveLeague() ? std::optional(league.ID()) : std::nullopt;
    };

    // Hands over the function, not its result, so the list is built from the settings at each
    // call.
    CarSourceSettings::MissionRewards() = &MissionRewards;

    // A level is reached once the current one lies beyond it: with a current index of 3, levels 0
    // to 2 are reached and 3 isn't.
    WindowUnlocks::SetTimeline(
        {.levelIndexOf = [](const std::string& window) { return TimelineSettings::Current().LevelIndexOf(window); },
         .isRewardGained = [](int level) { return Wealth::Total().IsTimelineRewardGained(level); },
         .isReached = [](int level) { return level < TimelineSettings::Current().GetCurrentLevelIndex(); }});
    // Sets no `isReached`, which therefore keeps its default for missions.
    WindowUnlocks::SetMissions(
        {.levelIndexOf = [](const std::string& window) { return MissionSettings::Current().LevelIndexOf(window); },
         .isRewardGained = [](int level) { return Wealth::Total().IsMissionRewardGained(level); }});
}

}  // namespace Vrumble
