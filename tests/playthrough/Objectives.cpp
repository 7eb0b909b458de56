/*
 * Plays through the goals that last longer than one ride: missions, daily quests and presents,
 * ratings and the league. Each tour starts from BecomeRegular, rides with StartRide and
 * RideToResults, comes back with GoHomeFromResults, and checks with Require what should have
 * changed. Quests and points are mostly granted directly instead of being earned by driving, and
 * days or league periods pass by moving the clock. The steps build on each other, since later
 * checks count on the mission number, the rewards and the window that earlier ones left. Each tour
 * exists in English and in Russian.
 */
#include <cstdint>
#include <string>

#include "MenuSteps.h"
#include "Player.h"
#include "Sight.h"
#include "Tour.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/online/Uploads.h"
#include "app/profile/Profile.h"
#include "app/ride/RideState.h"
#include "core/app/PlatformConditioned.h"
#include "core/names/Literals.h"
#include "core/values/SplitedInt32.h"
#include "core/values/StringExtensions.h"
#include "economy/display/RewardShower.h"
#include "economy/wallet/Wealth.h"
#include "engine/math/Color.h"
#include "engine/platform/Console.h"
#include "engine/platform/Http.h"
#include "engine/platform/SystemLanguage.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "scoring/bots/FakePlayersService.h"
#include "scoring/daily/DailyMissionController.h"
#include "scoring/league/LeagueData.h"
#include "scoring/missions/MissionController.h"
#include "scoring/missions/MissionUserData.h"
#include "scoring/quests/Quest.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/SimpleWindow.h"
#include "ui/menu/objectives/DailyBonusWindow.h"
#include "ui/missions/DummyQuestWindow.h"
#include "ui/ride/end/StatsScreen.h"
#include "ui/shop/rewards/RewardPopup.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {
namespace {

using ScoreSystem::Score;

// Reports a broken expectation through Console::Error and doesn't throw by itself, unlike a check
// that ends the tour.
void Require(bool holds, const std::string& what) {
    if (!holds) Console::Error("it doesn't hold that " + what);
}

/// Somebody who is past the tutorial and the story, in a game with that language.
void BecomeRegular(Player& player, SystemLanguage language) {
    player.SetLanguage(language);
    Profile::SetTutorialStep(int(Tutorial::Step::End));
    MissionUserData::Save(MissionUserData(SplitedInt32(4)));
    // Missions 0 to 3 are booked as paid, to agree with mission 4 being the current one. PlayDays
    // relies on that number.
    for (int mission = 0; mission < 4; ++mission) Wealth::Total().OnGainedMissionReward(mission);
    WaitForMenuScene(player);
    player.Wait(0.3);
}

// Works for a single window as well as for a queue of them, and for none at all. It is done when
// neither a wealth box is open nor RewardShower is busy, and gives up after 60 rounds without an
// error.
void CollectShownRewards(Player& player) {
    for (int presses = 0; presses < 60; ++presses) {
        // The wait comes before the check, so that a reward which is about to appear isn't taken
        // for none.
        player.Wait(0.5);
        const bool isBox = Sight::Reach("WealthBoxWindow(Clone)").has_value();
        if (!isBox && !RewardShower::IsBusy()) return;
        // Where there is no Collect button yet, a tap in the middle moves the window on.
        Sight::Reach("Collect") ? PressInMenu(player, "Collect") : void(player.Tap(0.5f, 0.5f));
        if (RewardShower::IsBusy() && Sight::Reach("Next")) PressInMenu(player, "Next");
    }
}

void StartRide(Player& player) {
    PressInMenu(player, "Play");
    // A round is six frames of waiting and two of the tap, so 600 rounds make 80 seconds. The taps
    // go on until Go can be reached.
    for (int i = 0; i < 600 && !Sight::Reach("Go"); ++i) player.Wait(0.1).Tap(0.5f, 0.6f);
    PressInMenu(player, "Go");
}

/// Wrecks the car, also the one of a revival, until the results are there.
void RideToResults(Player& player) {
    for (int i = 0; i < 100 && !Scenes::FindFirst<StatsScreen>(); ++i) {
        // Asked anew in each round, because a revival puts a car back into the game after the
        // first wreck.
        if (CarExtensions::IsInGame(VehicleRegistry::CurrentPlayer())) player.Wreck();
        player.Wait(0.7);
        // Leaves before the presses below, which could otherwise hit a Close button of the results
        // themselves.
        if (Scenes::FindFirst<StatsScreen>()) return;
        for (const char* button : {"Ok", "Close"})
            if (Sight::Reach(button)) PressInMenu(player, button);
        if (!RideState::Current().isPlaying && !Scenes::FindFirst<StatsScreen>()) player.Tap(0.5f, 0.05f);
    }
}

void GoHomeFromResults(Player& player) {
    CollectShownRewards(player);
    player.Tap(0.5f, 0.97f).Wait(0.2);
    PressInMenu(player, "Home");
    WaitForMenuScene(player);
    // Rewards can show up in the menu too, and they would lie over the buttons the tour presses
    // next.
    CollectShownRewards(player);
}

void Finish(const ScoreSystem::Quest& quest) {
    // Grants just what is missing: a quest with 3 to go gets 3. With nothing left it must not be
    // called, and a negative rest would turn into a huge unsigned number.
    if (quest.GetRemains() > 0) Score::Achieve(*quest.Type(), std::uint32_t(quest.GetRemains()));
}

/// A day with its missions and its present, and the morning after.
void PlayDays(Player& player, SystemLanguage language) {
    ABSeparator::SetGroup(ABTestNames::ab_001_fuel_vs_interstitial, AbGroup(0, false));  // whose rides cost fuel
    BecomeRegular(player, language);
    player.Picture("menu");
    PressInMenu(player, "Current mission");
    player.Picture("mission");
    PressInMenu(player, "Next mission");
    player.Picture("mission-next");
    for (const char* button : {"Back", "Missions"}) PressInMenu(player, button);
    // Kept until after midnight, when this mission is compared with the new day's and asked
    // whether anything in it is still unclaimed.
    const DailyMissionPointer daily = MissionController::Daily().CurrentMission();
    // A copy of the name, taken before the swap, since the same place in the list holds another
    // quest afterwards.
    const std::string swapped = daily->Quests()[0]->GetQuest().TypeName();
    PressInMenu(player, "Swap");
    Require(daily->Quests()[0]->GetQuest().TypeName() != swapped, "a swap brings another quest");
    player.Picture("daily-new");
    PressInMenu(player, "Rewards tab");
    player.Picture("calendar");
    // Read before the press, so that the check sees only what Double adds.
    const std::int64_t bucks = Money::CurrentBucks();
    PressInMenu(player, "Double");
    Require(Money::CurrentBucks() == bucks + 400, "the first present is doubled");
    CollectShownRewards(player);
    PressInMenu(player, "Back");

    StartRide(player);
    player.Roam(20);
    for (int quest = 0; quest < 3; ++quest) Finish(daily->Quests()[std::size_t(quest)]->GetQuest());
    MissionController::CurrentMission().Quests[1].IncreaseToCompletion();
    Finish(MissionController::CurrentMission().Quests[0]);
    // Gives the game up to ten seconds of riding to notice that mission 4 is complete and move on
    // to the next.
    for (int i = 0; i < 40 && MissionController::CurrentMission().Number() == 4; ++i) player.Roam(0.25);
    player.Roam(1).Picture("new-mission");
    Require(Wealth::Total().IsMissionRewardGained(4) && !RewardShower::IsBusy(), "a mission pays in the ride, unseen");
    // CurrentMission is asked again because it is mission 5 by now. The tour skips that one from
    // the results further down.
    Finish(MissionController::CurrentMission().Quests[0]);
    MissionController::CurrentMission().Quests[1].IncreaseToCompletion();
    MissionController::CurrentMission().Crashes = 11;
    RideToResults(player);
    // The reward of mission 4 was booked during the ride without a window. The window is expected
    // only now, within ten seconds.
    for (int i = 0; i < 100 && !RewardShower::IsBusy(); ++i) player.Wait(0.1);  // until all is counted up
    Require(RewardShower::IsBusy(), "its window follows with the results");
    CollectShownRewards(player);
    player.Wait(2).Picture("results");
    Require(Score::WorldRank() > 0, "the server has told the rank");
    PressInMenu(player, "Level");
    player.Picture("results-timeline");
    for (const char* button : {"Close timeline", "Skip"}) PressInMenu(player, button);
    Require(Wealth::Total().IsMissionRewardGained(5), "a skipped mission pays");
    GoHomeFromResults(player);

    // One quest's reward is claimed by hand. The others stay, so that midnight has something left
    // to pay.
    for (const char* button : {"Missions", "Collect quest"}) PressInMenu(player, button);
    CollectShownRewards(player);
    player.Picture("daily");
    // The same window at 4:3 and at 20:9. The tour ends up at 1280 by 720, whatever size it
    // started with.
    player.SetScreen(1280, 960)
        .Wait(0.1)
        .Picture("daily-4-3")
        .SetScreen(1600, 720)
        .Wait(0.1)
        .Picture("daily-20-9")
        .SetScreen(1280, 720);

    player.MoveClock(24);
    // The order matters: the clock has to show the new day before the session is checked, and the
    // menu is loaded last so that it opens with the result.
    Profile::SessionControl();  // as at the next start
    player.SwitchTo(Literals::SCENE::MENU.index);
    for (int i = 0; i < 200 && !Scenes::FindFirst<RewardPopup>(); ++i) player.Wait(0.1);
    player.Wait(2).Picture("left-over");
    Require(MissionController::Daily().CurrentMission() != daily && !daily->HasUnclaimedReward(),
            "midnight pays the rest");
    PressInMenu(player, "Collect");
    player.Picture("calendar-day-2");
    // Nothing is pressed to open the calendar here; Await only runs frames until its button can be
    // reached.
    Require(Sight::Await("Collect day", [&] { player.Wait(1.0 / 60); }).has_value(), "the calendar opens by itself");

    // The two windows below are created right here, without a way through the menu. The reference
    // holds as long as the menu scene stays loaded, so don't switch scenes before the last use.
    Transform& windows = *NavigableWindow::Main()->GetTransform().Parent()->Parent();
    ViewExtensions::Show(SimpleWindow::LoadAndCreate<DailyBonusWindow>(windows));
    player.Wait(0.4).Picture("bonus-strip");
    PressInMenu(player, "Claim");
    CollectShownRewards(player);
    player.Picture("bonus-strip-claimed");
    PressInMenu(player, "Close");
    ViewExtensions::Show(SimpleWindow::LoadAndCreate<DummyQuestWindow>(windows));
    player.Wait(0.4).Picture("quest-cards");
}

/// Reaches level 2, rides, finds the ride's points in one table and all points in the other, and collects the period's
/// prize.
void PlayRatings(Player& player, SystemLanguage language) {
    BecomeRegular(player, language);
    // Fills the tables with 300 strangers who have 0 to 11,063 points in steps of 37. Names repeat
    // once the list is used up, but the ids stay different. After each twentieth upload the loop
    // waits for the requests to finish, and since 300 is a multiple of 20, none is pending at the
    // end.
    for (int i = 0; i < 300; ++i) {
        const auto& names = FakePlayersService::Instance().Names();
        UploadScoreOf("stranger-" + std::to_string(i), names[std::size_t(i) % names.size()], i * 37);
        while (i % 20 == 19 && Http::IsBusy()) player.Wait(0.02);
    }
    player.Picture("menu-locked");
    Score::GainVrumblePoints("tour", 900, true);
    Score::SetCurrentAsPrevious();
    for (int level = 0; level < 2; ++level) Wealth::Total().OnGainedTimelineReward(level);

    StartRide(player);
    player.Roam(20);
    Score::GainVrumblePoints("tour", 5000, false);
    RideToResults(player);
    // Read while the results are still there, and after the wreck, so that it includes what the
    // ride itself earned on top of the 5000.
    const std::int64_t points = Score::CurrentGame().VrumblePoints();
    GoHomeFromResults(player);
    player.Picture("menu").Idle(45);
    PressInMenu(player, "Rating");
    player.Picture("rating");
    Require(Sight::Reads(std::to_string(points)), "the rating has the ride's points");
    for (const char* button : {"Back", "rating.world"}) PressInMenu(player, button, 1);
    player.Picture("world");
    const std::string total = std::to_string(Score::Total().VrumblePoints());
    // Looks for the number in its white colouring, not for the bare digits.
    Require(Sight::Reads(Colored(total, Color::White())), "the world's table has all points");

    for (const char* button : {"Back", "Rating"}) PressInMenu(player, button);
    // Seven minutes pass in 420 frames, enough for the prize to be on offer. Wait would need
    // 25,200.
    player.Idle(7 * 60);
    player.Wait(0.5).Picture("prize");
    PressInMenu(player, "Collect prize");
    Require(RewardShower::IsBusy(), "the prize is paid");
    CollectShownRewards(player);
    PressInMenu(player, "Back");
    Require(!Sight::Reach("Collect prize"), "the prize is offered once");
}

/// A developer joins a league, rides, and wins it.
void PlayLeague(Player& player, SystemLanguage language) {
    PlatformConditioned::OnDevObjAppears();
    BecomeRegular(player, language);
    player.Picture("menu");
    PressInMenu(player, "menu.league", 1);
    player.Picture("joined");
    Require(LeagueData::Current().HasActiveLeague(), "the player has joined");
    PressInMenu(player, "Back");

    StartRide(player);
    player.Roam(10);
    Score::GainVrumblePoints("tour", 500, false);
    RideToResults(player);
    GoHomeFromResults(player);
    // Six minutes on, for a look at the league while it is still running. The twelve minutes
    // further down bring its end.
    player.MoveClock(0.1);
    PressInMenu(player, "menu.league", 1);
    player.Picture("league");
    PressInMenu(player, "Back");

    player.MoveClock(0.2);
    PressInMenu(player, "menu.league", 1);
    player.Picture("won");
    PressInMenu(player, "Collect league");
    Require(LeagueData::Current().Level() == 1 && LeagueData::Current().HasActiveLeague(),
            "the winner is in the next league");
    // The win led to level 1. Two more leagues are skipped and collected, after which the car has
    // to be there.
    for (int skip = 0; skip < 2; ++skip) {
        PressInMenu(player, "Skip league", 1);
        player.Picture("skipped");
        PressInMenu(player, "Collect league");
    }
    player.Picture("next-group");
    Require(Garage::IsCarOpened("Mamba"), "the top league of a group brings its car");
}

// The function is a template argument, so the lambdas can name it without capturing anything. The
// Russian tour has the same name with -ru added.
template <void (*play)(Player&, SystemLanguage)>
struct TourInBothLanguages {
    explicit TourInBothLanguages(const std::string& name)
        : english(name, [](Player& player) { play(player, SystemLanguage::English); }),
          russian(name + "-ru", [](Player& player) { play(player, SystemLanguage::Russian); }) {}

    Tour english, russian;
};

const TourInBothLanguages<PlayDays> dailyTour("daily");
const TourInBothLanguages<PlayRatings> ratingsTour("ratings");
const TourInBothLanguages<PlayLeague> leagueTour("league");

}  // namespace

}  // namespace Vrumble
