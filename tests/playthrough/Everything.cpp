/*
 * Plays through the whole game in one run and fails at the end if the designer data holds a scene,
 * mode or window that was never on the screen. GrandTour presses buttons through a Visitor, and
 * each picture that the Visitor takes also ticks the Checklist, so taking a picture is what counts
 * as having seen something. Most steps start in the menu and return to it with GoHome or GetTo,
 * which also clears away whatever pops up between. Their order matters, because later steps use
 * the profile, money and missions that earlier ones have left behind.
 */
#include <functional>
#include <initializer_list>
#include <string>
#include <utility>

#include "Checklist.h"
#include "HudFollower.h"
#include "Newcomer.h"
#include "Player.h"
#include "Sight.h"
#include "Tour.h"
#include "Visitor.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/abtests/AbGroup.h"
#include "app/abtests/AbWrappers.h"
#include "app/loading/LoadingService.h"
#include "app/profile/Profile.h"
#include "core/app/PlatformConditioned.h"
#include "core/names/Literals.h"
#include "core/settings/Settings.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Fuel.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/input/InputQueue.h"
#include "engine/input/Key.h"
#include "engine/platform/SystemLanguage.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "legacy/Controller.h"
#include "ride/GameMode.h"
#include "ride/GamemodeSettings.h"
#include "scoring/daily/DailyMissionController.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/missions/MissionRewards.h"
#include "scoring/quests/Quest.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/DummyWindow.h"
#include "ui/framework/windows/SimpleWindow.h"
#include "ui/menu/garage/GaragePresenter.h"
#include "ui/menu/garage/ShowroomCar.h"
#include "ui/menu/objectives/DailyBonusWindow.h"
#include "ui/menu/settings/SettingsWindow.h"
#include "ui/menu/workshop/CarSkinsWindow.h"
#include "ui/missions/DummyQuestWindow.h"
#include "ui/ride/tutorial/TutorialController.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

namespace {

/// From the first start through every scene, mode and window, with a picture of each. It goes by presses; calls only
/// stand in for hours of play, and open the few windows to which no button leads.
///
/// It has to pass on any machine and however the rides go: it waits for things, never for a time, and its cars can't be
/// wrecked before it says so.
class GrandTour {
public:
    // The handler captures this, so the object must stay where it is while the visitor can call
    // it. The tours at the end keep to that by playing on a temporary, which lives until Play
    // returns.
    GrandTour(Player& player, SystemLanguage language) : player(player), visitor(player) {
        player.SetLanguage(language);
        visitor.onPicture = [this] { checklist.Tick(); };
    }

    // The last two visits leave the menu and don't come back, so a step that needs it has to go
    // before them. Close comes last, as it takes whatever is still unticked for an error.
    void Play() {
        Start();
        DriveTheCourse();
        RideInTheStory();
        GrowUp();
        VisitGarage();
        VisitMissions();
        VisitShop();
        VisitSettings();
        for (const std::string& mode : GamemodeSettings::GetNames()) RideInMode(mode);
        VisitRatings();
        RideAsOtherNewcomers();
        OpenWindowsWithoutButton();
        VisitDevelopersWindows();
        VisitDevelopersScenes();
        PlayFirstGame();
        checklist.Close();
    }

private:
    using Buttons = std::initializer_list<const char*>;
    using Score = ScoreSystem::Score;

    void Press(Buttons buttons) {
        for (const char* button : buttons) visitor.Press(button);
    }
    // An empty list presses nothing and just takes the picture.
    void Show(Buttons buttons, const std::string& picture) {
        Press(buttons);
        visitor.Film(picture, 1, 0.3);
    }
    // The window is asked for twice, since it may have gone or given way to another during the 1.2
    // s in which it settles. Filming ticks it off, so the next call doesn't film it again.
    void FilmNewWindow() {
        if (checklist.NewWindow().empty()) return;
        player.Wait(1.2);
        if (const std::string window = checklist.NewWindow(); !window.empty()) visitor.Film(window);
    }
    /// Declines and collects whatever comes before that button.
    void GetTo(const std::string& goal) {
        int calmSteps = 0;  // some windows come a moment late
        const auto isThere = [&] {
            // The goal must be in reach, with no loading going on, at five checks in a row. If a
            // window covers it after the fourth, the count starts again from 0.
            calmSteps = Sight::Reach(goal) && !Scenes::FindFirst<LoadingService>() ? calmSteps + 1 : 0;
            return calmSteps > 4;
        };
        visitor.Until(
            "the way to " + goal, isThere,
            [&] {
                player.Wait(0.3);
                FilmNewWindow();
                if (Scenes::FindFirst<LoadingService>() || visitor.Finds(goal)) return;  // it may have to rest first
                // Only the first button in reach is pressed, in this order, because the press may
                // change the screen. Collect comes first, so that a reward is taken before its
                // window could be closed.
                for (const char* button :
                     {"Collect", "Next", "WealthBoxWindow(Clone)", "Got it", "Ok", "Leave", "Close", "Back"})
                    if (Sight::Reach(button)) return visitor.Press(button);
                // With none of those buttons in reach, a tap at the left edge is tried, for
                // windows that close at a touch.
                player.Tap(0.02f, 0.5f);
            },
            300);
    }
    // Values set by calls may not show in a menu that is already open, so it is loaded again.
    void ReloadMenu() {
        player.SwitchTo(Literals::SCENE::MENU.index).Wait(0.5);
        GetTo("Play");
    }
    // Put takes a change, not a total: to get from 5000 to 46 it is given -4954.
    static void SetMoney(const WealthType::Money& type, int amount) { Money::Put(type, amount - Money::Get(type)); }

    // ---- Rides

    void Go() {
        visitor.Press("Go", 0.1);
        visitor.Until("the ride", GameMode::IsPlaying, [&] { player.Wait(0.05); });
        // Must wait until the ride runs, when there is a player's car to strengthen. From then on
        // player.Wreck decides when it ends, not the traffic or the police.
        VehicleRegistry::CurrentPlayer()->Hull().IncreaseArmor(1e6f);
    }
    void Drive(int seconds) {
        HudFollower driver;
        // Returns early when the ride ends, so callers can't count on the full time.
        for (int frame = 1; frame <= seconds * 60 && GameMode::IsPlaying(); ++frame) {
            driver.Think();
            if (frame % 30 == 0) InputQueue::TapKey(Key::Space);
            player.Wait(1.0 / 60);
        }
    }
    /// Wrecks the car, also the one of a revival.
    void CrashToResults() {
        // A revival keeps the mode playing, so the loop comes round and wrecks the new car too.
        // Windows in between are filmed before Ok or Close removes them, or they would stay
        // unticked.
        visitor.Until(
            "the ride's end", [] { return !GameMode::IsPlaying(); },
            [&] {
                if (CarExtensions::IsInGame(VehicleRegistry::CurrentPlayer())) player.Wreck();
                player.Wait(0.7);
                FilmNewWindow();
                for (const char* button : {"Ok", "Close"})
                    if (Sight::Reach(button)) visitor.Press(button);
            });
        GetTo("Again");
    }
    void GoHome() {
        Press({"Home"});
        GetTo("Play");
    }

    // ---- The first minutes

    void Start() {
        // The server would draw lots.
        for (const char* test : ABTestNames::RegisteredNames) ABSeparator::SetGroup(test, AbGroup(0));
        // Has to follow the loop above, which puts every test into group 0. These two then get
        // group 1, with which the newcomer drives the course.
        for (const char* test : {ABTestNames::ab_005_tutorial, ABTestNames::ab_008_custom_missions})
            ABSeparator::SetGroup(test, AbGroup(1));
        // The first start is made without a connection, as that is the way to the window with
        // Retry.
        player.SetConnected(false);
        visitor.Film("loading", 1, 1);
        visitor.Until(
            "the lost connection", [] { return Sight::Reach("Retry").has_value(); }, [&] { player.Wait(0.1); });
        Show({}, "no-connection");
        player.SetConnected(true);
        Press({"Retry"});
    }

    void DriveTheCourse() {
        Newcomer newcomer;
        // During the course a press is filmed only while time stands still. Once its controller is
        // gone, every press is.
        newcomer.onPress = [&](const std::string&) {
            if (Time::Scale() == 0 || !Scenes::FindFirst<TutorialController>()) visitor.Film("tutorial");
        };
        int frames = 0;
        visitor.Until(
            "the tutorial's end", Tutorial::Completed,
            [&] {
                newcomer.Act();
                player.Wait(1.0 / 60);
                // The frames count only while the course is there, so its single picture comes 300
                // frames, or five seconds, into it.
                if (Scenes::FindFirst<TutorialController>() && ++frames == 300) visitor.Film("course");
            },
            900);
        // Either tip would stop the rides that follow.
        Tutorial::Flags::Show::SetWeaponTip(false);
        Tutorial::Flags::Show::SetPowerupTip(false);
    }

    void RideInTheStory() {
        visitor.WaitFor("Go");
        Show({}, "story-waiting");
        Go();
        Drive(2);
        visitor.Film("story");
        Show({"Pause"}, "pause");
        Show({"Home"}, "pause-leave");
        player.Press(Key::Escape).Wait(0.8);
        // Escape may have closed just the question about leaving or the pause with it, so Resume
        // is pressed only if it is still there.
        if (Sight::Reach("Resume")) Press({"Resume"});
        CrashToResults();
        Show({}, "story-results");
        GoHome();
        Show({}, "first-menu");
        Show({"Map"}, "story-map");
        Press({"Back"});
    }

    /// Some days later: every mode is open, and a sale is on.
    void GrowUp() {
        // Starts at the mission the story has reached, so none is paid twice. From number 3, for
        // example, it goes through 3 to 11.
        for (int mission = MissionController::CurrentMission().Number(); mission < 12; ++mission) {
            Wealth::Total().OnGainedMissionReward(mission);
            MissionController::CurrentMission().ForceComplete();
            MissionController::AllowCompleteCurrentMission();
            MissionController::TryGainRewardAndRecreateMission();
        }
        Score::GainVrumblePoints("tour", 30'000, true);
        Score::SetCurrentAsPrevious();
        for (int level = 0; level < 3; ++level) Wealth::Total().OnGainedTimelineReward(level);
        Garage::SetBlueprints("Juggernaut", 60);
        Profile::Session().sessionsCount = 3;
        SetMoney(WealthType::Money::Bucks, 18'240);
        ReloadMenu();
    }

    // ---- The menu

    void VisitGarage() {
        Show({}, "menu");
        Show({"Workshop"}, "workshop");
        Show({"Next skin"}, "workshop-skin");
        Show({"Back", "Legendary"}, "locked-car");
        Show({"My cars", "Level"}, "levels");
        // A leading Back leaves the window of the picture before, so these lines can't be
        // reordered or dropped one by one.
        Show({"Back", "Map"}, "places");
        Show({"Back", "Modes"}, "modes");
        Show({"Back", "Player"}, "profile");
        Show({"Avatar"}, "avatars");
        GoHome();
    }

    void VisitMissions() {
        Show({"Current mission"}, "mission");
        Show({"Back", "Missions", "Missions tab"}, "daily-missions");
        Show({"Rewards tab"}, "calendar");
        GoHome();
        // What isn't collected by midnight is paid then.
        MissionController::Daily().CurrentMission()->Quests()[0]->GetQuest().IncreaseToCompletion();
        player.MoveClock(24);
        Profile::SessionControl();
        ReloadMenu();
    }

    void VisitShop() {
        // With no gold the purchase of the offer can't go through, which brings up the window that
        // sells gold.
        SetMoney(WealthType::Money::Gold, 0);
        SetMoney(WealthType::Money::Bolts, 0);
        Show({Sight::Reach("Second offer") ? "Second offer" : "First offer"}, "offer");
        Press({"Buy offer"});
        visitor.Film("gold-for-offer", 1, 1.5);
        GetTo("Play");
        visitor.Press("menu.shop", 0.5);
        visitor.Film("shop");
        Show({"Free boxes"}, "free-boxes");
        Press({"Take"});
        GetTo("Take");
        Show({"Close", "Small Box"}, "confirm");
        Show({"Cancel", "Info"}, "box-contents");
        Show({"Cancel", "Gold"}, "shop-gold");
        // The same purchase is tried twice: with no bolts for the refusal, then with 5000 for the
        // confirmation and the purchase itself.
        SetMoney(WealthType::Money::Bolts, 0);
        Show({"Gold 300"}, "not-enough");
        SetMoney(WealthType::Money::Bolts, 5000);
        Press({"Ok", "Gold 300", "Buy"});
        GetTo("Gold 300");
        SetMoney(WealthType::Money::Bolts, 46);
        SetMoney(WealthType::Money::Bucks, 100'000);
        Show({"Back", "Wheel"}, "wheel");
        Show({"Back", "menu.machines"}, "machines");
        visitor.Press("Grab", 4);
        GetTo("Grab");
        SetMoney(WealthType::Money::Bucks, 18'240);
        GoHome();
        Wealth::Total().GetFuel().SetDefaultValue();
        // All the work is in the condition: it spends fuel until a ride can't be paid for. Play
        // then leads to refueling instead of a ride, and RideInMode fills the tank again.
        while (Wealth::Total().GetFuel().TrySpendForRide()) {
        }
        Show({"Play"}, "refuel");
        GetTo("Play");
    }

    void VisitSettings() {
        Show({"Settings"}, "settings");
        Show({"Boxes"}, "chances");
        Show({"Back", "Support"}, "support");
        GoHome();
    }

    void FinishMission() {
        const ScoreSystem::Quest& quest = MissionController::CurrentMission().Quests.front();
        // Achieves just what the quest still lacks. The reference points into the current mission,
        // so its last use has to come before SkipMission.
        player.Achieve(quest.TypeName(), int(quest.GetRemains()));
        Drive(1);
        visitor.Film("quest-done");
        MissionController::SkipMission();
        MissionRewards::PayDue();
        Drive(1);
        visitor.Film("new-mission");
    }

    void RideInMode(const std::string& mode) {
        // Each ride spends fuel, and without a refill Play would sooner or later open the
        // refueling window.
        Wealth::Total().GetFuel().SetDefaultValue();
        Press({"Modes", mode.c_str(), "Select mode", "Play"});
        visitor.WaitFor("Go");
        Show({}, mode + "-waiting");
        Go();
        Visitor::Expect(GameMode::CurrentName() == mode, "a ride of " + mode);
        // The notice doesn't come in every mode, so it gets 0.8 s to appear and is accepted only
        // if it is there.
        if (player.Wait(0.8); Sight::Reach("Accept")) {
            Show({}, mode + "-notice");
            Press({"Accept"});
        }
        checklist.Tick();  // the ride may be over before its picture
        if (mode == "Survival") FinishMission();
        Drive(20);
        visitor.Film(mode);
        // Enough for the offer of more.
        Score::GainVrumblePoints("tour", 2000, false);
        CrashToResults();
        Show({}, mode + "-results");
        GoHome();
    }

    void VisitRatings() {
        Press({"Modes", "Survival", "Select mode"});
        Show({"Rating"}, "rating");
        Press({"Back", "rating.world"});
        visitor.Film("world", 1, 1);
        Press({"Back", "Rating"});
        // The prize comes only after a long time, so the player idles in steps of 10, with a limit
        // of 7200 where the whole tutorial has 900.
        visitor.Until(
            "the prize", [] { return Sight::Reach("Collect prize").has_value(); }, [&] { player.Idle(10); }, 7200);
        Show({}, "prize");
        Press({"Collect prize"});
        GetTo("Play");
    }

    /// Some players get a comic and a lesson in place of the course, and a second chance at their first crash.
    void RideAsOtherNewcomers() {
        // Reverses the tutorial group from Start and sets the profile back to the comic. With no
        // deaths on record, the coming crash counts as the first.
        ABSeparator::SetGroup(ABTestNames::ab_005_tutorial, AbGroup(0));
        ABSeparator::SetGroup(ABTestNames::ab_002_comics, AbGroup(1));
        Profile::SetTutorialStep(int(Tutorial::Step::Comics));
        Score::Total().SetStats(ScoreSystem::ScoreType::Die, 0);
        AbWrappers::tutorial::EnableSecondChance = true;
        Wealth::Total().GetFuel().SetDefaultValue();
        Press({"Play"});
        visitor.Until(
            "the comic", [] { return Sight::Reach("Drive off").has_value(); }, [&] { player.Wait(0.1); });
        Show({}, "comic");
        Press({"Drive off"});
        visitor.WaitFor("Go");
        Go();
        visitor.Film("lesson", 1, 1);
        CrashToResults();
        // Has to come before the way home, so that the menu treats the player as one who has
        // finished the tutorial.
        Profile::SetTutorialStep(int(Tutorial::Step::End));
        GoHome();
    }

    template <class TWindow>
    void OpenByCall(const std::string& picture) {
        // The window is hung two levels above the main NavigableWindow, so this works only while
        // the menu is open.
        auto* window =
            SimpleWindow::LoadAndCreate<TWindow>(*NavigableWindow::Main()->GetTransform().Parent()->Parent());
        ViewExtensions::Show(window);
        Show({}, picture);
        ViewExtensions::Hide(window);
        player.Wait(0.3);
    }

    void OpenWindowsWithoutButton() {
        OpenByCall<DailyBonusWindow>("bonus-strip");
        OpenByCall<DummyQuestWindow>("quest-cards");
        OpenByCall<DummyWindow>("coming-soon");
        ReloadMenu();
        Press({"Settings"});
        Scenes::FindFirst<SettingsWindow>()->OpenVkBanner();
        Show({}, "community");
        ReloadMenu();
        // Its button is there only for those who have had the casual game since the program started.
        auto& skins = *Scenes::FindFirst<CarSkinsWindow>(true);
        // The car has to be assigned before the window is shown, since no button has done it on
        // the way.
        skins.Assign(Scenes::FindFirst<GaragePresenter>()->CurrentCarInfo().Car());
        skins.Show();
        Show({}, "skins");
    }

    // ---- For developers

    void VisitDevelopersWindows() {
        // Comes before the reload, so that the new menu already has the developers' buttons.
        PlatformConditioned::OnDevObjAppears();
        ReloadMenu();
        Show({"Settings", "Developer", "Export settings"}, "developer");
        Show({"Back", "All offers"}, "all-offers");
        GoHome();
        Press({"menu.league"});
        visitor.WaitFor("Skip league");
        Show({}, "league");
        Press({"Skip league"});
        visitor.WaitFor("Collect league");
        Show({}, "league-prize");
        Press({"Collect league"});
        GetTo("Play");
    }

    void OpenScene(const std::string& name) {
        LoadingService::Load(name, false);
        // The scene can be found while the loading screen still covers it, so both are checked
        // before the picture.
        visitor.Until(
            name, [&] { return Scenes::Find(name) && !Scenes::FindFirst<LoadingService>(); },
            [&] { player.Wait(0.05); });
        Show({}, name);
    }

    void VisitDevelopersScenes() {
        OpenScene("Older Garage");
        Show({"Juggernaut"}, "older-workshop");
        Show({"Gold"}, "gold-without-shop");
        OpenScene("Car Test");
        Show({"Cars"}, "car-test-choice");
        // The list of cars has to be closed first, and the editors' buttons are used during the
        // ride that Go starts.
        Press({"Close", "Go"});
        Show({"Edit Sound"}, "sound-editor");
        Show({"Sound Close", "Edit Car"}, "car-editor");
        Show({"Car Cancel", "Edit Abilities"}, "ability-editor");
        Show({"Ability Cancel", "Edit Mode"}, "mode-editor");
        OpenScene("Map Builder");
        OpenScene("Test Scripts");
    }

    void PlayFirstGame() {
        using Legacy::Controller;
        OpenScene("First Game");
        // The first game asks for a language itself, so the button follows the one set for the
        // tour.
        Show({Settings::Language() == SystemLanguage::Russian ? "Russian" : "English"}, "first-game-start");
        player.Tap(0.5f, 0.6f);
        visitor.Film("first-game-lesson", 1, 2);
        int taps = 0;
        visitor.Until(
            "the first game's end", [] { return Controller::GameState() == Controller::GameStates::GameOver; },
            [&] { player.Tap(++taps % 2 ? 0.8f : 0.2f, 0.5f).Wait(2); }, 600);
        visitor.Film("first-game-result", 1, 1.2);
        Show({"Continue"}, "first-game-mission");
        Show({"Cars"}, "first-game-cars");
    }

    Player& player;
    Visitor visitor;
    Checklist checklist;
};

// The two runs differ only in language, so a button has to be found by the same name in both.
const Tour grandTour("everything", [](Player& player) { GrandTour(player, SystemLanguage::English).Play(); });
const Tour grandTourRu("everything-ru", [](Player& player) { GrandTour(player, SystemLanguage::Russian).Play(); });

}  // namespace

}  // namespace Vrumble
