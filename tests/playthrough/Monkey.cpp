/*
 * Throws random input at the game and checks now and then that a player could still get back to
 * the main menu. PlayAsMonkey prepares a rich, advanced profile and lets the Monkey act; after
 * each 250 actions FindWayHome has to reach the menu by simple presses alone. The first time it
 * can't, the run stops with a picture and an error. The Monkey draws from its own seeded
 * generator, so the seed and the number of actions choose the run.
 */
#include <cstdio>
#include <set>
#include <string>
#include <vector>

#include "NumberFromEnvironment.h"
#include "Player.h"
#include "Sight.h"
#include "Tour.h"
#include "app/loading/LoadingService.h"
#include "app/profile/Profile.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Random.h"
#include "engine/platform/Console.h"
#include "engine/platform/Display.h"
#include "engine/scene/Scenes.h"
#include "ride/GameMode.h"
#include "scoring/missions/MissionUserData.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/menu/MainMenuWindow.h"
#include "ui/ride/pause/PauseMenu.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {
namespace {

/// Presses, drags, types, resizes and goes back at random.
class Monkey {
public:
    Monkey(Player& player, std::uint64_t seed) : player(player), random(seed) {}

    // One draw from 0 to 99 picks the action by ranges: 55 in 100 press a button, 12 tap, 13 drag,
    // 9 press a key, 4 type and 6 go back. The one left over changes the screen size a quarter of
    // the time and otherwise takes the focus away for a moment. Moving a bound changes what the
    // same seed does.
    void Act() {
        const int choice = random.Below(100);
        if (choice < 55) {
            PressAnyButton();
        } else if (choice < 67) {
            InputQueue::Tap(AnyPlace());
        } else if (choice < 80) {
            Drag();
        } else if (choice < 89) {
            InputQueue::TapKey(AnyOf({Key::Space, Key::Up, Key::Left, Key::Return, Key::Backspace}));
        } else if (choice < 93) {
            InputQueue::Type(AnyOf({"a", "Жук", " ", "~/", "<b>", "{0}", "99999999999"}));
        } else if (choice < 99) {
            InputQueue::TapKey(Key::Escape);
        } else if (random.Below(4) == 0) {
            player.SetScreen(AnyOf({960, 1280, 1600}), AnyOf({540, 720, 960}));
        } else {
            player.SetFocus(false).Wait(0.05).SetFocus(true);
        }
        // Between 1 and 15 frames pass, so some actions come before the game has finished
        // answering the last one.
        player.Wait(AnyOf({1, 1, 2, 4, 15}) / 60.0);
        // Few rides would ever see their results otherwise.
        if (random.Below(40) == 0 && GameMode::IsPlaying() && CarExtensions::IsInGame(VehicleRegistry::CurrentPlayer()))
            player.Wreck();
    }

    /// Whether somebody who only leaves, closes and collects gets to the main menu from here.
    bool FindWayHome() {
        // 400 steps of 0.4 seconds give it 160 seconds of game time. The menu counts only when
        // nothing is loading and Play can be reached, so a window lying over it still has to be
        // closed.
        for (int step = 0; step < 400; ++step) {
            if (Scenes::FindFirst<MainMenuWindow>() && !Scenes::FindFirst<LoadingService>() && Sight::Reach("Play"))
                return true;
            // Each fifth step does something else, in case the named buttons lead round in a
            // circle: Escape at steps 4, 14 and 24, a tap anywhere at 9, 19 and 29.
            if (step % 5 == 4) {
                step % 2 == 0 ? InputQueue::TapKey(Key::Escape) : InputQueue::Tap(AnyPlace());
            } else if (const auto* menu = Scenes::FindFirst<PauseMenu>(); menu && menu->IsPaused()) {
                PressFirstOf({"Cancel", "Home"});  // its question expects the player to stay
            } else {
                PressFirstOf({"Collect", "Got it", "Ok", "OK", "Yes", "Home", "Close", "Back", "Pause", "Next"});
            }
            player.Wait(0.4);
        }
        return false;
    }

    // Counts pairs of parent and button name, so equal buttons in equally named parents count
    // once.
    std::size_t ButtonsPressed() const { return pressed.size(); }

private:
    template <class T>
    T AnyOf(std::initializer_list<T> choices) {
        return choices.begin()[random.Below(int(choices.size()))];
    }
    Vector2 AnyPlace() { return {random.Real(0, float(Display::Width())), random.Real(0, float(Display::Height()))}; }

    void PressAnyButton() {
        std::vector<Button*> buttons = Scenes::FindAll<Button>();
        while (!buttons.empty()) {
            // Draws without putting back: the chosen button is swapped to the end and removed, so
            // an unreachable one isn't tried twice. If none can be reached, the action does
            // nothing.
            std::swap(buttons[std::size_t(random.Below(int(buttons.size())))], buttons.back());
            const Button& button = *buttons.back();
            buttons.pop_back();
            if (!Sight::CanReach(button)) continue;
            pressed.insert(button.GetTransform().Parent()->Name() + "/" + button.Name());
            return InputQueue::Tap(Sight::MiddleOf(button.GetRectTransform()));
        }
    }
    // The order of the names is their priority. At most one is pressed in a call, and none if no
    // finger reaches them.
    static void PressFirstOf(std::initializer_list<const char*> names) {
        for (const char* name : names)
            if (const auto place = Sight::Reach(name)) return InputQueue::Tap(*place);
    }
    void Drag() {
        InputQueue::BeginTouch(1, AnyPlace());
        for (int moves = random.Integer(1, 4); moves > 0; --moves) {
            // A frame between the moves lets the game see the finger at each place instead of only
            // at the last.
            player.Wait(1.0 / 60);
            InputQueue::MoveTouch(1, AnyPlace());
        }
        InputQueue::EndTouch(1);
    }

    Player& player;
    Random random;
    std::set<std::string> pressed;
};

/// MONKEY_ACTIONS and MONKEY_SEED choose another run.
void PlayAsMonkey(Player& player) {
    constexpr int ActionsBetweenWaysHome = 250;
    // Somebody for whom every window, place and mode is open.
    Profile::SetTutorialStep(int(Tutorial::Step::End));
    MissionUserData::Save(MissionUserData(SplitedInt32(6)));
    ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::VrumblePoints, 20'000);
    // Missions 0 to 5 are behind this player, so their rewards are booked as gained too; the same
    // goes for the timeline levels below.
    for (int mission = 0; mission < 6; ++mission) Wealth::Total().OnGainedMissionReward(mission);
    for (int level = 0; level < 3; ++level) Wealth::Total().OnGainedTimelineReward(level);
    Money::Put(WealthType::Money::Bucks, 20'000);
    Money::Put(WealthType::Money::Gold, 1000);
    Money::Put(WealthType::Money::Bolts, 100);
    player.SetConnected(true).Wait(6);

    Monkey monkey(player, std::uint64_t(NumberFromEnvironment("MONKEY_SEED", 1)));
    const int actions = NumberFromEnvironment("MONKEY_ACTIONS", 2000);
    for (int action = 1; action <= actions; ++action) {
        monkey.Act();
        if (action % ActionsBetweenWaysHome != 0) continue;
        // Comes before the way home, so that whatever nine hours bring up has to be got through as
        // well. By default this happens after actions 1000 and 2000.
        if (action % (4 * ActionsBetweenWaysHome) == 0) player.MoveClock(9);
        if (monkey.FindWayHome()) continue;
        player.Picture("stuck");
        return Console::Error("no way to the main menu after " + std::to_string(action) + " actions");
    }
    std::printf("monkey: %d actions, %zu different buttons\n", actions, monkey.ButtonsPressed());
}

const Tour monkeyTour("monkey", PlayAsMonkey);

}  // namespace
}  // namespace Vrumble
