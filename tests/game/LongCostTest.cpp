/*
 * Plays rides and explores the menu while measuring the processor time of frames and of openings,
 * and hands each measurement with its limit to a CostMeter. MeteredGame starts the game at a given
 * mission and measures openings; MeteredRide tries one thing after another in rides, and
 * MeteredMenu presses buttons by count. Runs have to be alike to be comparable, so the random seed
 * is fixed and waiting for the server takes no game time. The server process has to be there
 * before the game and outlive it.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <functional>
#include <map>
#include <ostream>
#include <set>
#include <string>
#include <thread>
#include <vector>

#include "CostMeter.h"
#include "HudFollower.h"
#include "Sight.h"
#include "app/loading/LoadingService.h"
#include "app/online/ServerProcess.h"
#include "combat/powerups/Powerup.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "combat/weapons/assets/PowerapableWeaponsSettings.h"
#include "core/commands/GlobalCommands.h"
#include "economy/wallet/Money.h"
#include "engine/assets/Assets.h"
#include "engine/audio/AudioOutput.h"
#include "engine/base/Format.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Http.h"
#include "engine/time/Time.h"
#include "ride/modes/ModeRideTest.h"
#include "scoring/missions/MissionController.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/SimpleWindow.h"
#include "ui/framework/windows/WindowsProvider.h"
#include "ui/ride/end/StatsScreen.h"

// What the game costs the processor without drawing, and with its sounds.

namespace Vrumble {
namespace {

constexpr double DearestRideFrame = 8;  // ms
constexpr double DearestOpening = 30;   // ms

/// A fresh process of the game beside its server, for somebody to whom every window, place and mode is open.
class MeteredGame : public ModeRideTest {
public:
    explicit MeteredGame(CostMeter& meter, int mission = 6) : meter(meter) {
        AudioOutput::OpenRecorder();
        StartAtMission(mission);
        Score::Total().SetStats(ScoreType::VrumblePoints, 200'000);
        // With mission 6 this marks the rewards of missions 0 to 5 as already gained.
        for (int done = 0; done < mission; ++done) Wealth::Total().OnGainedMissionReward(done);
        for (int level = 0; level < 10; ++level) Wealth::Total().OnGainedTimelineReward(level);
        Money::Put(WealthType::Money::Bucks, 20'000);
        Money::Put(WealthType::Money::Gold, 1000);
        // Empty executors keep these two commands from loading anything.
        GlobalCommands::LoadHomeLevel().SetExecutor([] {});
        GlobalCommands::RestartLevel().SetExecutor([] {});
        // Through the loading screen, whose services the scenes need.
        Scenes::Load(0);
        while (Scenes::FindFirst<LoadingService>()) {
            Step();
            AwaitServer();
        }
        while (Time::FrameNumber() % 600 != 0) Step(1, 0);  // some things are done in every nth frame
        // Seeded last, because the number of frames until here depends on how fast the server
        // answered.
        Random::Shared() = Random(1);
    }
    // The class is built by hand inside a check and not by the test framework, which would need a
    // body to run.
    void TestBody() override {}

protected:
    /// Measures the deed with the ten frames after it, and names the windows that came.
    void Open(const std::string& name, const std::function<void()>& deed) {
        const std::set<std::string> before = OpenWindows();
        constexpr int Frames = 10;
        // Adds up the deed, ten frames and the dearest frame of each wait, then takes off nine
        // times the cheapest frame. With a deed of 1 ms, nine frames of 4 and one of 20, that is
        // 57 - 36 = 21 ms, which is below the limit of 30.
        double cost = CostMeter::Of(deed), cheapest = DearestOpening;
        for (int frame = 0; frame < Frames; ++frame) {
            const double stepped = CostMeter::Of([&] { Step(); });
            cheapest = std::min(cheapest, stepped);
            cost += stepped + AwaitServer();
        }
        cost -= (Frames - 1) * cheapest;  // the scene goes on behind the window
        std::string opened;
        for (const std::string& window : OpenWindows()) {
            // Windows that were open before are remembered too; only the new ones get into the
            // note.
            seenWindows.insert(window);
            if (!before.contains(window)) opened += " " + window;
        }
        meter.Note(Format("step {0}, {1}, opens:{2}", ++openings, name, opened), cost, DearestOpening);
    }
    void Press(const Button& button) {
        // The path is made before the deed, since the press may destroy the button. The tap is
        // only queued here and takes effect in the frames that follow.
        Open(PathOf(button), [&] { InputQueue::Tap(Sight::MiddleOf(button.GetRectTransform())); });
    }
    static std::string PathOf(const Button& button) {
        // The button must have a parent. Buttons of one name under equally named parents share a
        // path, and so a count of presses.
        const Transform& parent = *button.GetTransform().Parent();
        return Canvas::Of(parent)->Name() + "/" + parent.Name() + "/" + button.Name();
    }

    /// The game's time stands still meanwhile, or no run would be like the other. Returns the cost of the dearest
    /// frame.
    double AwaitServer() {
        double dearest = 0;
        while (Http::IsBusy()) {
            // The pause gives the server real time to work, and stays outside the measurement.
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            dearest = std::max(dearest, CostMeter::Of([&] { Step(1, 0); }));
        }
        return dearest;
    }

    static std::set<std::string> OpenWindows() {
        std::set<std::string> names;
        for (SimpleWindow* window : Scenes::FindAll<SimpleWindow>())
            if (window->IsShowing()) names.emplace(window->GetType().name);
        return names;
    }

    CostMeter& meter;
    std::set<std::string> seenWindows;  ///< by class

private:
    int openings = 0;
};

/// One ride in which every powerup, weapon, hazard and attraction is used for the first time.
class MeteredRide : public MeteredGame {
public:
    using MeteredGame::MeteredGame;

    void Play(const std::string& mode, const std::string& location) {
        // The story has to be allowed before it can be chosen.
        if (mode == "Story") AllowStory();
        Choose(mode, location);
        Begin();
        ASSERT_EQ(GameMode::CurrentName(), mode);
        for (const std::string& name : Powerup::GetTypeNames())
            Try(name, 2, [&] { Powerup::Create(name)->Activate("test"); });
        int weapons = 0;
        for (const WeaponSystem::WeaponEntry& weapon : WeaponSystem::PowerapableWeaponsSettings::Current().All())
            Try("weapon " + std::to_string(++weapons), 3, [&] {
                if (auto* installer = WeaponExtensions::TryGetWeaponSystem(Car()))
                    installer->TryInstallWeapon(weapon, true);
            });
        for (const char* folder : {"Prefabs/Hazards", "Prefabs/Attractions"})
            for (const SceneObject* thing : Assets::LoadAll<SceneObject>(folder))
                Try(thing->Name(), 1.5, [&] { PutInTheWay(*thing); });

        // The first Escape opens the pause and the second one closes it.
        for (const char* name : {"pause", "go on"}) Open(name, [] { InputQueue::TapKey(Key::Escape); });
        RideOn("the pause", 1, [] {});
        RideOn("the mission's end", 3, [] { MissionController::SkipMission(); });
        PlayTheEnd();
    }

private:
    void Begin() {
        Load();
        // The tap on Go is the deed of the first measured frame, so the start of the ride counts
        // as well.
        const Vector2 go = Sight::Await("Go", [this] { Step(); }).value();
        RideOn("Go " + std::to_string(++rides), 1, [&] { InputQueue::Tap(go); });
        // Keeps the weapons and hazards that are tried from wrecking the car too soon.
        Car().Hull().IncreaseArmor(1e6f);
    }

    /// Does it in the next ride, where the mode has ended this one.
    void Try(const std::string& name, double seconds, const std::function<void()>& deed) {
        if (!GameMode::IsPlaying() || !CarExtensions::IsInGame(&Car())) Begin();
        RideOn(name, seconds, deed);
    }

    /// The deed counts as a part of the first frame.
    void RideOn(const std::string& name, double seconds, const std::function<void()>& deed) {
        // Sixty frames make a second, so 1.5 seconds are 90 frames. It stops early once there are
        // results, and then the remaining deeds of this ride are left to Try, which begins
        // another.
        for (int frame = 0; frame < seconds * 60 && results == 0; ++frame) {
            driver.Think();
            // Frames 10, 30, 50 and so on, apart from frame 0 with the deed.
            if (frame % 20 == 10) InputQueue::TapKey(Key::Space);  // fires
            const double cost = CostMeter::Of([&] {
                if (frame == 0) deed();
                Step();
            });
            const Vector3 place = Car().GetTransform().Position();
            // The frame that brings the results opens a window, so it gets the wider limit.
            meter.Note(Format("frame {0} after {1}, at {2:N2} {3:N2}", frame, name, place.x, place.z), cost,
                       results == 0 ? DearestRideFrame : DearestOpening);
        }
    }

    void PutInTheWay(const SceneObject& thing) {
        const Transform& car = Car().GetTransform();
        // Seven units ahead of the car, but at height 0 whatever the car's own height is.
        const Vector3 ahead = car.Position() + car.Forward() * 7;
        DestroyAfter(Instantiate(thing, Vector3(ahead.x, 0, ahead.z)), 4);
    }

    void PlayTheEnd() {
        // The crash is repeated as long as the car is back in the game, for example after a
        // revival, and the taps go through whatever is shown in between.
        for (int step = 0; !Scenes::FindFirst<StatsScreen>(); ++step) {
            // The assertion leaves only this method, so the caller goes on.
            ASSERT_LT(step, 200) << "the ride doesn't end: " << testing::PrintToString(OpenWindows());
            if (GameMode::IsPlaying() && CarExtensions::IsInGame(&Car()))
                RideOn("the crash", 0.4, [&] { Car().Crash(DamageSource::FromName("test")); });
            TapOn("the end");
        }
        for (int step = 0; step < 20; ++step) TapOn("the results");
    }
    void TapOn(const std::string& stage) {
        Vector2 place(20, 300);
        // The last name that can be reached wins, so Collect goes before Leave, Close and Ok.
        // Without any of them the tap goes to (20, 300).
        for (const char* name : {"Ok", "Close", "Leave", "Collect"}) place = Sight::Reach(name).value_or(place);
        Open(stage, [&] { InputQueue::Tap(place); });
    }

    int rides = 0;
    HudFollower driver;
};

struct CostedRide {
    std::string mode;
    std::string location;
    int mission = 6;  ///< the story's location follows from it

    // Names the test case, so it must be unique and hold letters and digits only: SurvivalArena or
    // Story3.
    std::string Name() const { return mode + (mode == "Story" ? std::to_string(mission) : location); }
    friend void PrintTo(const CostedRide& ride, std::ostream* out) { *out << ride.Name(); }
};

std::vector<CostedRide> CostedRides() {
    std::vector<CostedRide> rides;
    // Four modes in three places and four story missions make 16 rides.
    for (const char* mode : {"Survival", "Chasing", "Zombie", "Deathmatch"})
        for (const char* location : {"Downtown", "Suburb", "Arena"}) rides.push_back({mode, location});
    for (int mission = 0; mission < 4; ++mission) rides.push_back({"Story", "Downtown", mission});
    return rides;
}

using LongRideCostTest = testing::TestWithParam<CostedRide>;
INSTANTIATE_TEST_SUITE_P(, LongRideCostTest, testing::ValuesIn(CostedRides()),
                         [](const auto& info) { return info.param.Name(); });

TEST_P(LongRideCostTest, NoFrameAndNoWindowStalls) {
    CostMeter::Check([](CostMeter& meter) {
        const ServerProcess server;
        MeteredRide(meter, GetParam().mission).Play(GetParam().mode, GetParam().location);
    });
}

/// Presses whichever button it has pressed least.
class MeteredMenu : public MeteredGame {
public:
    using MeteredGame::MeteredGame;

    void Explore(int steps) {
        for (int step = 0; step < steps; ++step) {
            if (const Button* button = LeastPressed()) {
                // Counted before the press, after which the button may be gone.
                ++presses[PathOf(*button)];
                Press(*button);
                Open("after the press", [] {});  // a button may act only when it has faded
            } else {
                // With no button in reach, Escape is the way out of whatever covers them.
                Open("back", [] { InputQueue::TapKey(Key::Escape); });
            }
        }
    }

    /// Those that come at their own time, or only in other scenes. They show what their templates hold.
    void OpenTheOthers() {
        for (const TypeInfo* type : AllTypes()) {
            const std::string name(type->name);
            // Has to run after Explore, which fills seenWindows. Open adds to it here as well, so
            // a window that came along with another is skipped later.
            if (!type->Is(TypeOf<SimpleWindow>()) || seenWindows.contains(name) ||
                !Assets::Exists("Prefabs/UI/" + name))
                continue;
            // Each window gets a fresh menu, without those that were opened before it.
            Scenes::Load(Literals::SCENE::MENU.index);
            Step(5);
            std::printf("opened by a call: %s\n", name.c_str());
            Open("a call",
                 [&] { ViewExtensions::Show(SimpleWindow::LoadAndCreate(*type, WindowsProvider::WindowParent())); });
        }
    }

private:
    const Button* LeastPressed() {
        // A path that isn't in the map yet counts as 0, so new buttons come first. Play is left
        // out, as it would lead out of the menu.
        std::vector<std::pair<int, const Button*>> buttons;
        for (const Button* button : Scenes::FindAll<Button>())
            if (Canvas::Of(button->GetTransform())->IsShown() && button->Name() != "Play")
                buttons.emplace_back(presses[PathOf(*button)], button);
        // Sorts by the count alone and keeps the order of equal ones. Comparing whole pairs would
        // let addresses decide, which differ from run to run.
        std::ranges::stable_sort(buttons, {}, [](const auto& entry) { return entry.first; });
        for (const auto& [count, button] : buttons)
            if (Sight::CanReach(*button)) return button;
        return nullptr;
    }

    std::map<std::string, int> presses;
};

TEST(LongMenuCostTest, NoWindowStalls) {
    CostMeter::Check([](CostMeter& meter) {
        const ServerProcess server;
        MeteredMenu menu(meter);
        menu.Explore(1000);
        menu.OpenTheOthers();
    });
}

}  // namespace
}  // namespace Vrumble
