/*
 * Plays seven days of ten rides each through the real menu and buttons, to see that progress
 * neither stalls nor runs out. Each day runs in a process of its own that ends without cleaning
 * up, so whatever the next day needs has to be saved by Play. The diary goes along in a file:
 * money is noted at each change, milestones after each ride with its visit to the menu. The limits
 * are checked at the end of each day, some of them only after the last.
 */
#include <gmock/gmock.h>
#include <algorithm>
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <sstream>
#include <string>
#include <utility>
#include <vector>

#include "HudFollower.h"
#include "Sight.h"
#include "app/profile/Profile.h"
#include "core/names/Literals.h"
#include "core/storage/SaveLoader.h"
#include "core/storage/Zip.h"
#include "economy/display/RewardShower.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Random.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTime.h"
#include "engine/types/Reflect.h"
#include "engine/ui/Panel.h"
#include "engine/ui/PanelStyle.h"
#include "engine/ui/controls/Button.h"
#include "ride/GameMode.h"
#include "ride/GamemodeSettings.h"
#include "scoring/EarlierRun.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/missions/MissionSettings.h"
#include "scoring/sheets/Score.h"
#include "scoring/timeline/TimelineSettings.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/menu/MenuTest.h"
#include "ui/menu/objectives/MainObjectivesWindow.h"
#include "ui/ride/end/StatsScreen.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {
namespace {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

/// What the week's player notes down, from one run of the game to the next.
struct WeekDiary {
    // The fields named here are those that are written and read, so a new one has to be added to
    // the list to last beyond its day.
    REFLECT_RECORD(WeekDiary, FIELDS(rides, secondsPlayed, firstUpgradeAt, milestones, dullRides, longestDullRun,
                                     wallet, earned, spent))
    static constexpr const char* FileName = "diary.json";

    int rides = 0;
    double secondsPlayed = 0;
    // Stays at -1 until there is an upgrade, so the test's lower limit of 0 also demands that one
    // was bought.
    double firstUpgradeAt = -1;  ///< seconds played
    int milestones = 0;          ///< missions, levels, cars and upgrades together
    int dullRides = 0;           ///< since the last milestone
    int longestDullRun = 0;
    // Bucks, gold and bolts.
    std::vector<std::int64_t> wallet{0, 0, 0};
    // Sums of the changes upward and downward, both counted as positive amounts.
    std::vector<std::int64_t> earned{0, 0, 0};
    std::vector<std::int64_t> spent{0, 0, 0};
};

/// One day of somebody who is past the tutorial. They ride with two thumbs, fire whatever they have, collect what the
/// menu offers, and upgrade and buy what they can afford. Only the loading screens are left out.
class DayOfPlay : public MenuTest {
public:
    explicit DayOfPlay(int day, std::uint64_t seed) {
        clock.SetUtcTicks(ManualClock().UtcTicks() + day * TimeSpan::TicksPerDay);
        // Each day has its own seed, but the same one in each run: seed 1 gives 100 to 106.
        Random::Shared() = Random(seed * 100 + std::uint64_t(day));
        Tutorial::Flags::Show::SetPowerupTip(false);
        Tutorial::Flags::Show::SetWeaponTip(false);
        Profile::SessionControl();
        // Compared before listening begins, so a difference between the saved wallet and the diary
        // shows here and doesn't count as earned or spent.
        EXPECT_EQ(Wallet(), diary.wallet) << "a restart changes nothing";
        listening.Add(Money::OnMoneyChanged().Subscribe([this] { NoteWallet(); }));
    }
    void TestBody() override {}

    void Play(int rides) {
        // The menu is visited before the first ride and after each one. Milestones are noted after
        // the visit, so that what was collected and bought there counts for the ride before it.
        VisitMenu();
        for (int ride = 0; ride < rides; ++ride) {
            Ride();
            VisitMenu();
            NoteMilestones();
        }
        Wealth::SaveTotal();
        Score::Save();
        SaveLoader::SaveJsonSimply(diary, WeekDiary::FileName);
    }

    static int Cars() {
        return int(std::ranges::count_if(VehicleCatalogue::PlayableVehicles(),
                                         [](const auto& car) { return Garage::IsCarOpened(car.first); }));
    }
    static int Upgrades() {
        int upgrades = 0;
        for (const auto& [model, car] : VehicleCatalogue::PlayableVehicles())
            if (Garage::IsCarOpened(model)) upgrades += Garage::GetCurrentLevel(model) - 1;
        return upgrades;
    }
    static int Missions() {
        return MissionController::CurrentMission().Number() + MissionController::CurrentMission().EndlessNumber();
    }
    static int Level() { return TimelineSettings::Current().GetCurrentLevelIndex(); }

    // Read before the constructor's body runs, which already compares the wallet with it.
    WeekDiary diary = SaveLoader::LoadFromJsonSimply<WeekDiary>(WeekDiary::FileName);

private:
    static constexpr double FrameSeconds = 1.0 / 30;
    static constexpr double LongestRide = 180;  ///< seconds after which the player gives up

    static std::vector<std::int64_t> Wallet() {
        return {Money::CurrentBucks(), Money::Get(WealthType::Money::Gold), Money::Get(WealthType::Money::Bolts)};
    }
    void NoteWallet() {
        const std::vector<std::int64_t> now = Wallet();
        // Going from 500 to 350 adds 150 to what was spent; an unchanged amount adds 0 there.
        for (std::size_t i = 0; i < now.size(); ++i)
            (now[i] > diary.wallet[i] ? diary.earned : diary.spent)[i] += std::abs(now[i] - diary.wallet[i]);
        diary.wallet = now;
    }
    void NoteMilestones() {
        const int milestones = Missions() + Level() + Cars() + Upgrades();
        // The exchange stores the new sum and gives back the old one. From 7 to 9 the dull run
        // starts again at 0, while 7 after 7 makes it longer by one.
        diary.dullRides = std::exchange(diary.milestones, milestones) < milestones ? 0 : diary.dullRides + 1;
        diary.longestDullRun = std::max(diary.longestDullRun, diary.dullRides);
        if (diary.firstUpgradeAt < 0 && Upgrades() > 0) diary.firstUpgradeAt = diary.secondsPlayed;
    }

    bool TryPress(const std::string& name) {
        const auto place = Sight::Reach(name);
        // False means that nothing was in reach and no time has passed. True says that the place
        // was tapped and 0.4 seconds went by, not that the press had an effect.
        if (!place) return false;
        InputQueue::Tap(*place);
        Step(4, 0.1);
        return true;
    }
    void TakeRewards() {
        for (int presses = 0; presses < 100; ++presses) {
            if (TryPress("Collect") || TryPress("WealthBoxWindow(Clone)")) continue;
            // Done only when there is nothing to collect and no reward is being shown. Otherwise
            // Next or a tap beside the buttons moves the show on, and the limit of 100 ends it in
            // any case.
            if (!RewardShower::IsBusy()) return;
            if (!TryPress("Next")) InputQueue::Tap({20, 300});
            Step(4, 0.1);
        }
    }
    /// Closes whatever has opened: offers, and proposals for what the player can't afford.
    void GoHome() {
        for (int presses = 0; presses < 8; ++presses) {
            TakeRewards();
            // Play in reach is the sign that nothing covers the menu. Rewards are taken first in
            // each round, since they may lie over it.
            if (Sight::Reach("Play")) return;
            if (TryPress("Collect prize") || TryPress("Close") || TryPress("Home")) continue;
            InputQueue::TapKey(Key::Escape);
            Step(12, 0.1);
        }
    }

    void VisitMenu() {
        OpenMenu();
        Step(4, 0.1);
        GoHome();
        if (Scenes::FindFirst<MainObjectivesWindow>()->AssotiatedButton()->IsAlert() && TryPress("Missions")) {
            TryPress("Missions tab");
            while (TryPress("Collect quest")) TakeRewards();
            // Takes the double reward if it is offered, otherwise the plain one.
            if (TryPress("Rewards tab") && !TryPress("Double")) TryPress("Collect day");
            GoHome();
        }
        if (TimelineSettings::Current().HasUnclaimedRewards() && TryPress("Level")) {
            // Levels count from 1 up to the one that has been reached; those already taken are
            // passed over.
            for (int level = 1; level <= Level(); ++level)
                if (!Wealth::Total().IsTimelineRewardGainedAtLevel(level) && TryPress(Format("Level {0}", level)))
                    TakeRewards();
            GoHome();
        }
        // With ten rides a day this holds at the start, in the middle and at the end of each day.
        // Cars come before upgrades and so have the first claim on the money.
        if (diary.rides % 5 == 0) BuyCars();
        Upgrade();
    }
    void BuyCars() {
        const std::string own = Centred();
        for (const auto& [model, car] : VehicleCatalogue::PlayableVehicles()) {
            if (Garage::IsCarOpened(model)) continue;
            Browse(model);
            // Who is short of gold takes the pack that is proposed, if the bolts are enough for it.
            if (TryPress("Buy") && model == "Truckster") TryPress("Buy");
            GoHome();
            // At most one car is bought in a visit, and it stays in the centre. If none could be
            // bought, the earlier one is brought back.
            if (Garage::IsCarOpened(model)) return;
        }
        Browse(own);
    }
    /// Each car that has the blueprints and the bucks for it. The player goes on with the car that they had.
    void Upgrade() {
        const std::string own = Centred();
        for (const auto& [model, car] : VehicleCatalogue::PlayableVehicles()) {
            const auto canUpgrade = [&asset = *car] {
                CarUpgradeSettings::UpgradePrice price;
                // The price is filled in by the first call, so the order of the two conditions
                // matters.
                return CarUpgradeSettings::Current().IsUpgradeable(asset, price) && price.IsSufficientFunds();
            };
            if (!Garage::IsCarOpened(model) || !canUpgrade()) continue;
            Browse(model);
            TryPress("Workshop");
            // Asks again after each press, since an upgrade costs money and raises the level.
            for (int presses = 0; presses < 10 && canUpgrade(); ++presses) TryPress("Upgrade");
            GoHome();
        }
        Browse(own);
    }
    void Browse(const std::string& model) {
        if (Centred() == model) return;
        Centre(model);
        Step(4, 0.1);
    }

    void Ride() {
        Scenes::Load(Literals::SCENE::SURVIVAL.index);
        Step(4, 0.1);
        ASSERT_TRUE(TryPress("Go"));
        HudFollower thumbs;
        for (int frame = 0; !Scenes::FindFirst<StatsScreen>(); ++frame) {
            // A round is 15 frames of 1/30 second, so 600 rounds are at least 300 seconds, well
            // beyond the 180 after which the player gives up.
            ASSERT_LT(frame, 30 * 20) << "the ride doesn't end";
            for (int i = 0; i < 15; ++i) {
                thumbs.Think();
                Step(1, FrameSeconds);
            }
            PressInRide();
        }
        // Only the time in rides counts as played, not the time in the menu.
        diary.secondsPlayed += GameMode::TimeSinceStart();
        std::ostringstream counted;
        for (const auto& [kind, amount] : Score::CurrentGame().stats) counted << ' ' << kind << '=' << amount;
        // The ride is counted within this call, and the buying of cars in every fifth visit
        // depends on that count.
        std::printf("ride %d: %s, mission %d,%s\n", ++diary.rides, Wealth::Total().GetGarage().LastUsedCar().c_str(),
                    Missions(), counted.str().c_str());
        Step(4, 0.1);
        TakeRewards();
    }
    /// Fires, uses powerups, takes a revival, and declines what an advert would add.
    void PressInRide() {
        VehicleController* car = VehicleRegistry::CurrentPlayer();
        // Looked at in each call, so a car that is revived after the time limit crashes again.
        if (GameMode::TimeSinceStart() > LongestRide && CarExtensions::IsInGame(car))
            car->Crash(DamageSource::FromName("gave up"));
        // Windows come first. Otherwise the first button in the style of a thumb button is tapped,
        // one in each call.
        if (TryPress("Ok") || TryPress("Close")) return;
        for (const Button* button : Scenes::FindAll<Button>()) {
            const auto* panel = button->Get<Panel>();
            if (panel && panel->Style() && panel->Style()->Name() == "ThumbButton")
                return InputQueue::Tap(Sight::MiddleOf(button->GetRectTransform()));
        }
    }
};

TEST(LongFirstWeek, KeepsGivingAndDoesNotRunOut) {
    const char* chosenSeed = std::getenv("WEEK_SEED");
    // Without the variable the seed is 1. A text that doesn't begin with a number makes stoull
    // throw.
    const std::uint64_t seed = chosenSeed ? std::stoull(chosenSeed) : 1;
    for (int day = 0; day < 7; ++day)
        PlayAndKill([&] {
            DayOfPlay today(day, seed);
            today.Play(10);
            const WeekDiary& diary = today.diary;
            std::printf(
                "%s\n",
                Format("day {0}: {1:N0} min, {2} missions, level {3}, {4} cars, {5} upgrades, longest dull run {6}, "
                       "first upgrade at {7:N0} s; earned/spent: bucks {8}/{9}, gold {10}/{11}, bolts {12}/{13}",
                       day + 1, diary.secondsPlayed / 60, today.Missions(), today.Level(), today.Cars(),
                       today.Upgrades(), diary.longestDullRun, diary.firstUpgradeAt, diary.earned[0], diary.spent[0],
                       diary.earned[1], diary.spent[1], diary.earned[2], diary.spent[2])
                    .c_str());

            // Ten minutes of riding at most until the first upgrade, which therefore has to come
            // on the first day or soon after.
            EXPECT_THAT(diary.firstUpgradeAt, testing::AllOf(testing::Ge(0), testing::Le(600)));
            EXPECT_GE(today.Cars(), 2);
            // Modes may still be locked after the first day, but none after the second.
            for (const GameMode* mode : GamemodeSettings::Current().Modes())
                EXPECT_TRUE(day == 0 || mode->IsUnlocked()) << mode->Name();
            EXPECT_LT(diary.longestDullRun, 5);
            // At the end of the week there must still be cars within the limit, levels and
            // missions left to reach.
            if (day == 6) {
                EXPECT_THAT(today.Cars(), testing::AllOf(testing::Ge(4), testing::Le(8)));
                EXPECT_LT(today.Level(), TimelineSettings::Current().RewardCount());
                EXPECT_LT(today.Missions(), MissionSettings::Current().MissionsCount());
            }
            // The exit below doesn't flush the streams, so the day's report would be lost without
            // this. Its code is 1 after a failed check and 0 otherwise, which carries the result
            // out of the process.
            std::fflush(stdout);
            ::_exit(testing::Test::HasFailure());
        });
}

}  // namespace

}  // namespace Vrumble
