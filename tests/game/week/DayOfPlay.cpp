/*
 * Plays one day of the game through presses, taps and keys, and notes in the shared diary what the
 * player was shown to gain and reach. The first day runs through the tutorial, while later days
 * begin by comparing the restarted game with the ledger. Ten rounds follow, each with a drive, a
 * visit to the menu and another comparison. Rewards reach the ledger through subscriptions, but
 * money picked up on the road is held back until the ride has ended through its results. Time
 * passes through the one sitting that the day and its customer share.
 */
#include "game/week/DayOfPlay.h"

#include <gmock/gmock.h>
#include <algorithm>
#include <cstdio>
#include <set>
#include <utility>
#include <vector>

#include "HudFollower.h"
#include "Newcomer.h"
#include "NumberFromEnvironment.h"
#include "Sight.h"
#include "app/loading/LoadingService.h"
#include "app/profile/Profile.h"
#include "core/storage/CustomPrefs.h"
#include "economy/display/RewardShower.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/input/InputQueue.h"
#include "game/week/WeekDiary.h"
#include "ride/GamemodeSettings.h"
#include "ride/modes/Deathmatch.h"
#include "scoring/daily/DailyMissionController.h"
#include "scoring/rating/RatingInitializer.h"
#include "scoring/rating/SaveSchema.h"
#include "scoring/sheets/Score.h"
#include "scoring/timeline/TimelineSettings.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/menu/MainMenuWindow.h"
#include "ui/ride/end/StatsScreen.h"
#include "world/collectibles/CollectibleBucks.h"
#include "world/locations/LocationsSettings.h"

namespace Vrumble {
namespace {

constexpr int RidesADay = 10;
// Also the length of the table of modes in ChooseRide(). With ten rides a day the big shopping
// follows the fifth and the tenth.
constexpr int RidesOfATank = 5;

/// Read from the registry, since asking the rating would move its bots.
int RatingPeriod() {
    return CustomPrefs::GetInt(SaveSchema::CreateVrumblePointRatingSchema().ratingIdKey);
}
int PlaceInLastRatingPeriod() {
    return CustomPrefs::GetInt(SaveSchema::CreateVrumblePointRatingSchema().prevRankKey);
}

/// Of the open places the one where most of the mission can be done. They take turns among equals.
const Location& PlaceForMission(int turn) {
    std::vector<Handle<Location>> places = LocationsSettings::Current().Locations();
    std::erase_if(places, [](const Location* place) { return !place->IsOpened(); });
    // max_element returns the first of equal places, so the rotation decides who wins a tie. With
    // three open places and turn 7, 7 % 3 = 1 brings the second to the front. At least one place
    // must be open, or the remainder divides by zero.
    std::ranges::rotate(places, places.begin() + turn % int(places.size()));
    return **std::ranges::max_element(places, {}, [](const Location* place) {
        // Completed quests don't count, so the best place can change while a mission is being
        // done.
        return std::ranges::count_if(MissionController::CurrentMission().Quests, [&](const auto& quest) {
            return !quest.IsCompleted() && quest.Type()->IsAvailableAtLocation(place->Name());
        });
    });
}

}  // namespace

// The order of the members matters here: customer is given hands, so hands has to exist first.
// secondsBefore keeps the time of earlier days, because NoteMilestones() overwrites the diary's
// total.
DayOfPlay::DayOfPlay(int day, WeekDiary& diary, std::string name)
    : day(day),
      diary(diary),
      name(std::move(name)),
      secondsBefore(diary.secondsPlayed),
      hands(day),
      customer(hands, diary.ledger) {}

// Adds both numbers, so that a step in either of them counts as a milestone.
int DayOfPlay::Missions() {
    return MissionController::CurrentMission().Number() + MissionController::CurrentMission().EndlessNumber();
}

int DayOfPlay::Level() {
    return TimelineSettings::Current().GetCurrentLevelIndex();
}

void DayOfPlay::Play() {
    if (day == 0) {
        // The books open only afterwards, since the tutorial's gains are taken over in one sum
        // from what it leaves.
        GoThroughTutorial();
        KeepBooks();
    } else {
        // Compares what the game has loaded with the diary before the day's own presses change
        // either.
        Reconcile("after the restart");
        KeepBooks();
        VisitMenu(false);
    }
    for (int ride = 1; ride <= RidesADay; ++ride) {
        if (diary.rides > 0) ChooseRide();  // the tutorial leads into the first
        Ride();
        VisitMenu(ride % RidesOfATank == 0);
        // Comes after the visit to the menu, so that what was bought there counts for the ride
        // before it.
        NoteMilestones();
        Reconcile(Format("after ride {0}", diary.rides));
    }
}

void DayOfPlay::GoThroughTutorial() {
    Newcomer newcomer;
    hands.Until(
        "the end of the tutorial", [] { return !Scenes::FindFirst<LoadingService>() && Tutorial::Completed(); },
        [&] {
            newcomer.Act();
            hands.Wait();
        },
        600);
    // The newcomer may still hold a key or a finger down, which would go on acting in the first
    // ride.
    InputQueue::ReleaseAll();
    // The course tops the wallet up by rules of its own, so the ledger opens with what it leaves.
    for (const auto& [account, amount] : Ledger::Holdings()) diary.ledger[account].earned = amount;
    // Makes the state after the tutorial the baseline, so that the first ride isn't credited with
    // what the course gave.
    NoteMilestones();
}

// ---- The books

void DayOfPlay::KeepBooks() {
    // The handlers use this object and the diary's ledger. listening is declared last and so is
    // destroyed first, before pickedUp goes.
    Ledger& ledger = diary.ledger;
    listening.Add(RewardShower::RewardShown().Subscribe(
        [&](const RewardBundlePointer& bundle) { ledger.Earn(bundle->ProcessedRewards()); }));
    listening.Add(MissionController::Daily().LeftoversPaid.Subscribe(
        [&](const ShowableRewardList& rewards) { ledger.Earn(rewards); }));
    // Not booked at once, because a ride that is left early forfeits it. Ride() moves the sums to
    // the ledger.
    listening.Add(CollectibleBucks::Collected().Subscribe(
        [this](const WealthType& type, std::int32_t amount) { pickedUp[type.FullName()] += amount; }));
}

void DayOfPlay::Reconcile(const std::string& when) const {
    Ledger::Amounts surplus = Ledger::Holdings();
    // Subtracting through operator[] also creates accounts that only the ledger knows, which then
    // show up as negative. If the wallet holds 500 and the ledger says 450, +50 remains and is
    // printed with the failure.
    for (const auto& [account, amount] : diary.ledger.Balances()) surplus[account] -= amount;
    std::erase_if(surplus, [](const auto& account) { return account.second == 0; });
    EXPECT_THAT(surplus, testing::IsEmpty()) << name << ", " << when;
}

void DayOfPlay::NoteMilestones() {
    int milestones = Missions() + Level();
    // Counts what was earned and never what was spent, so a purchase can't lower the sum.
    for (const char* kind : {"Upgrades.", "Car.", "Skin."}) milestones += int(diary.ledger.Total(kind).earned);
    // exchange() stores the new sum and returns the old one. From 12 to 13 the dull run falls back
    // to 0, while 12 after 12 lengthens it by one.
    diary.dullRides = std::exchange(diary.milestones, milestones) < milestones ? 0 : diary.dullRides + 1;
    diary.longestDullRun = std::max(diary.longestDullRun, diary.dullRides);
    // Computed afresh from the start of the day, so calling this repeatedly counts no second
    // twice.
    diary.secondsPlayed = secondsBefore + hands.SecondsPlayed();
    // The first upgrade belongs to the tutorial, so the second one sets the time. It is exact only
    // to a round, as it is noted after the visit to the menu.
    if (diary.firstUpgradeAt < 0 && diary.ledger.Total("Upgrades.").earned > 1)
        diary.firstUpgradeAt = diary.secondsPlayed;
}

// ---- The menu

void DayOfPlay::VisitMenu(bool goesShopping) {
    customer.GoHome();
    customer.Collect();
    goesShopping ? customer.SpendTheRest() : customer.Spend();
}

void DayOfPlay::LookAtRating() {
    if (!RatingInitializer::Instance()->VrumblePointRating()) return;
    // The stored place belongs to the period that ended last, so it counts only if the player
    // watched exactly that one. Watched in period 4 and back in 5, it is noted; back in 6, it
    // isn't. An empty watchedPeriod equals no number, so a day's first look notes nothing.
    if (watchedPeriod == RatingPeriod() - 1 && PlaceInLastRatingPeriod() > 0) {
        diary.ratingPlaces.push_back(PlaceInLastRatingPeriod());
        // Keeps the same place from being noted again at the next look.
        watchedPeriod.reset();
    }
    if (Profile::CurrentGamemode() != "Zombie") watchedPeriod = RatingPeriod();  // zombies have a table of their own
    hands.Press("Rating");
    customer.GoHome();
}

void DayOfPlay::ChooseRide() {
    customer.ChooseStrongestCar();
    if (!Story::IsAvailable()) {
        constexpr const char* Turns[RidesOfATank] = {"Survival", "Zombie", "Deathmatch", "Chasing", "Survival"};
        // Counts the rides of the whole week: after seven of them 7 % 5 = 2 picks Deathmatch.
        std::string mode = Turns[diary.rides % RidesOfATank];
        if (!GamemodeSettings::Current().IsUnlockedMode(mode)) mode = "Survival";
        if (mode != Profile::CurrentGamemode())
            for (const std::string& button : {std::string("Modes"), mode, std::string("Select mode")})
                hands.Press(button);
        customer.GoHome();
        // Compares addresses, which works because PlaceForMission() returns the settings' own
        // object and no copy.
        if (const Location& place = PlaceForMission(diary.rides); &place != Location::Current())
            for (const std::string& button : {std::string("Map"), place.Name(), std::string("Select place")})
                hands.Press(button);
        customer.GoHome();
    }
    LookAtRating();
    hands.Until(
        "the ride", [] { return Scenes::FindFirst<LoadingService>() || !Scenes::FindFirst<MainMenuWindow>(); },
        [this] {
            // An advert fills the tank.
            if (!customer.AnswerWindow() && !hands.TryPress("Watch") && !hands.TryPress("Play")) hands.Wait(0.2);
        });
}

// ---- A ride

void DayOfPlay::Ride() {
    hands.Until(
        "Go", [] { return !Scenes::FindFirst<LoadingService>() && Sight::Reach("Go"); }, [this] { hands.Wait(0.2); });
    hands.Press("Go");
    // Also drops what a forfeited ride has left here.
    pickedUp.clear();
    Drive();
    // Has to come before the way home, as it reads the mode and the score of the ride that is
    // still loaded.
    NoteRide();
    // Still playing after Drive() means that the ride found no end in time. Returning here skips
    // the booking of pickedUp below.
    if (GameMode::IsPlaying()) return LeaveRide();
    hands.Wait(1);
    hands.Until(
        "the way home", [this] { return !customer.AnswerWindow() && hands.TryPress("Home"); },
        [this] { hands.Tap(0.5f, 0.97f); });
    hands.Until(
        "the menu", [] { return !Scenes::FindFirst<StatsScreen>(); }, [this] { hands.Wait(0.2); });
    for (const auto& [currency, amount] : pickedUp) diary.ledger[currency].earned += amount;
}

/// Leaving forfeits what was picked up.
void DayOfPlay::LeaveRide() {
    const Vector3 place = VehicleRegistry::CurrentPlayer()->GetTransform().Position();
    std::puts(Format("{0}: leaves a ride that doesn't end, at {1:N0} {2:N0} {3:N0}", name, place.x, place.y, place.z)
                  .c_str());
    for (const char* button : {"Pause", "Home", "Cancel"}) hands.Press(button);  // the lesser answer is the yes
}

/// Until the results are there, or nobody has wrecked a car that was left alone for minutes.
void DayOfPlay::Drive() {
    constexpr double Patience = 300;  // seconds after which the player lets go of the keys
    // Seeded from the shared generator, so the seed of the day also settles how the driver
    // behaves.
    HudFollower driver{Random(std::uint64_t(Random::Shared().Below(1 << 30)))};
    std::set<Key> held;
    // Sends only changes, with held as the record of what is down. A false condition therefore
    // releases a key, also when a pause or the end of patience stops the steering.
    const auto hold = [&](Key key, bool isDown) {
        if (isDown == held.contains(key)) return;
        isDown ? InputQueue::PressKey(key) : InputQueue::ReleaseKey(key);
        isDown ? void(held.insert(key)) : void(held.erase(key));
    };
    const auto isDriving = [] {
        return CarExtensions::IsInGame(VehicleRegistry::CurrentPlayer()) && GameMode::IsPlaying() && Time::Scale() > 0;
    };
    const auto halfASecond = [&, turn = 0]() mutable {
        const bool isAwake = GameMode::TimeSinceStart() < Patience;
        // 15 frames of 1/30 s make the half second, and give Until() the passing time that it
        // needs.
        for (int frame = 0; frame < 15; ++frame) {
            if (isAwake) driver.Think();
            const bool steers = isAwake && isDriving();
            hold(Key::Left, steers && driver.GetMainAxis() < 0);
            hold(Key::Right, steers && driver.GetMainAxis() > 0);
            hold(Key::Down, steers && driver.IsDoubleSideTouch());
            hands.Wait();
        }
        if (isDriving()) {
            if (isAwake) InputQueue::TapKey(++turn % 4 == 0 ? Key::Up : Key::Space);  // a powerup, or a shot
        } else if (!hands.TryPress("Accept") && !hands.TryPress("Watch") && !customer.AnswerWindow()) {
            if (Time::Scale() == 0) return InputQueue::TapKey(Key::Return);  // closes a tip
            if (!GameMode::IsPlaying() && !Scenes::FindFirst<StatsScreen>()) hands.Tap(0.02f, 0.5f);
        }
    };
    // A ride that is still going counts as over only after 3 * 300 = 900 seconds. One that has
    // ended has to show its results first.
    const auto isOver = [&] {
        if (GameMode::IsPlaying()) return isDriving() && GameMode::TimeSinceStart() > 3 * Patience;
        return Scenes::FindFirst<StatsScreen>() != nullptr;
    };
    // The limit of 1200 seconds lies beyond those 900, so an endless ride is normally left by
    // LeaveRide() instead of raising an error.
    hands.Until("the results", isOver, halfASecond, 4 * Patience);
    InputQueue::ReleaseAll();
}

void DayOfPlay::NoteRide() {
    const std::string mode = GameMode::CurrentName();
    if (std::ranges::count(diary.modesRidden, mode) == 0) diary.modesRidden.push_back(mode);
    // A match that was broken off has no final table, so it gives no place.
    if (auto* match = dynamic_cast<Deathmatch*>(GameMode::Current()); match && !GameMode::IsPlaying()) {
        const auto& table = match->Rating().GameOverStats();
        const auto own = std::ranges::find(table, true, &Deathmatching::DeathmatchContestant::isPlayer);
        // Places count from 1: the third row has index 2 and gives place 3.
        diary.matchPlaces.push_back(int(own - table.begin()) + 1);
    }
    ++diary.rides;
    if (NumberFromEnvironment("WEEK_RIDES", 0) == 0) return;
    std::string counted;
    for (const auto& [kind, amount] : ScoreSystem::Score::CurrentGame().stats)
        counted += Format(" {0}={1}", kind, amount);
    std::puts(Format("{0}, ride {1}: {2} in {3} with {4}, {5} missions, {6} dull before;{7}", name, diary.rides, mode,
                     Location::Current()->Name(), Wealth::Total().GetGarage().LastUsedCar(), Missions(),
                     diary.dullRides, counted)
                  .c_str());
    std::fflush(stdout);
}

}  // namespace Vrumble
