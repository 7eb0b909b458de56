/*
 * Plays the menu with seeded random input and checks that a player can get back to the main window
 * from wherever that leads. Each walk is a handful of random presses, and then a way home that
 * presses whatever closes or confirms the window in front. On the way home the windows seen are
 * compared with the navigation history. The steps of a walk write to one shared trail, which the
 * failure messages print, so that a failing seed can be followed press by press.
 */
#include <gmock/gmock.h>
#include <algorithm>
#include <string>
#include <vector>

#include "economy/wallet/Wealth.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Random.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/events/EventSystem.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/menu/MenuTest.h"

namespace Vrumble {
namespace {

/// Strolls through the menu's windows by chance and goes home again. The parameter seeds the chance.
class MenuWalksTest : public MenuTest, public testing::WithParamInterface<int> {
protected:
    void Walk(int walks) {
        // The game's shared generator gets the walk's seed too, so that what the game itself draws
        // from it repeats. It is apart from chance, so the game's draws don't shift the choice of
        // presses.
        Random::Shared() = Random(std::uint64_t(GetParam()));
        for (int walk = 0; walk < walks && !HasFailure(); ++walk) {
            // True for walk 0 as well, which loads the menu before the first press.
            if (walk % 50 == 0) ComeBackAsSomebody();
            trail.clear();
            for (int presses = chance.Integer(2, 12); presses > 0 && !HasFailure(); --presses) {
                PressAnything();
                Step(chance.Integer(1, 40));
            }
            GoHome();
        }
    }

private:
    /// With more or less behind them, and a new day or not.
    void ComeBackAsSomebody() {
        const int levels = chance.Integer(0, 5);
        ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::VrumblePoints, levels * 1500);
        for (int level = 0; level < levels; ++level)
            if (chance.Below(2) == 0) Wealth::Total().OnGainedTimelineReward(level);
        Hold(bucks, chance.Below(2) * 5000);
        Hold(gold, chance.Below(2) * 500);
        clock.SetUtcTicks(clock.UtcTicks() + TimeSpan::FromHours(chance.Integer(0, 30)).ticks);
        OpenMenu();
    }

    void PressAnything() {
        // Of ten choices, 0 to 2 press Escape, 3 taps a random place, and 4 to 9 tap a button.
        // With no button in reach, those tap a random place too.
        const int choice = chance.Below(10);
        if (choice < 3) return Escape();
        std::vector<const Button*> buttons;
        for (const Button* button : Scenes::FindAll<Button>())
            if (Sight::CanReach(*button) && button->Name() != "Play") buttons.push_back(button);
        if (buttons.empty() || choice == 3) return InputQueue::Tap(AnyPlace());
        const Button& button = *buttons[std::size_t(chance.Below(int(buttons.size())))];
        trail += button.Name() + ", ";
        InputQueue::Tap(Sight::MiddleOf(button.GetRectTransform()));
    }
    void Escape() {
        trail += "Escape, ";
        InputQueue::TapKey(Key::Escape);
    }
    /// Nobody leaves for a ride.
    Vector2 AnyPlace() {
        trail += "anywhere, ";
        constexpr float AbovePlay = 0.2f;  // of the height
        return {chance.Real(0, float(Display::Width())), chance.Real(AbovePlay, 1) * float(Display::Height())};
    }

    void GoHome() {
        trail += "and home: ";
        StepSeconds(0.5);
        // The main window is recognised by a Play button within reach. The ASSERT leaves only this
        // method; the HasFailure checks in Walk then end the loops.
        for (int press = 0; !Sight::Reach("Play"); ++press) {
            ExpectNothingBeneath();
            ASSERT_LT(press, 60) << "no way home after " << trail << WhatIsSeen();
            PressTheWayOut();
            StepSeconds(0.4);
        }
        ExpectNothingBeneath();
        EXPECT_EQ(NavigableWindow::Current(), NavigableWindow::Main()) << trail;
    }
    /// The history, and what lies in the middle of the screen.
    static std::string WhatIsSeen() {
        std::string names;
        for (const auto& window : NavigableWindow::History()) names += (window ? window->Name() : "?") + " > ";
        for (const EventSystem::Hit& hit :
             EventSystem::HitsAt(Vector2(float(Display::Width()), float(Display::Height())) / 2))
            names += hit.canvas->Name() + "/" + hit.graphic->Name() + " ";
        return names;
    }
    void PressTheWayOut() {
        // The order is a priority: rewards and boxes go first, questions are answered next, and
        // Back comes last. Escape is the last resort when none of them is in reach.
        for (const char* name : {"Collect", "Next", "WealthBoxWindow(Clone)", "Got it", "Ok", "Yes", "Close", "Back"})
            if (const auto place = Sight::Reach(name)) {
                trail += name + std::string(", ");
                return InputQueue::Tap(*place);
            }
        Escape();
    }

    /// Each window that is seen is the current one, or right under one that lets it be seen.
    void ExpectNothingBeneath() const {
        // From the newest entry down, each window is added before its flag is tested. With A > B >
        // C, where C has ShowPrev and B hasn't, the list is C and B. A null entry ends the search
        // and stays in the list, hence the null check below.
        std::vector<const NavigableWindow*> open;
        for (auto entry = NavigableWindow::History().rbegin(); entry != NavigableWindow::History().rend(); ++entry) {
            open.push_back(entry->Get());
            if (!*entry || !HasFlag((*entry)->GetOverlayOptions(), OverlayOptions::ShowPrev)) break;
        }
        for (const NavigableWindow* window : Scenes::FindAll<NavigableWindow>()) {
            const Canvas* canvas = Canvas::Of(window->GetTransform());
            if (!window->Owner().IsActive() || !canvas || !canvas->IsShown()) continue;
            const bool isExpected = std::ranges::any_of(open, [&](const NavigableWindow* each) {
                return each && window->GetTransform().IsChildOf(each->GetTransform());
            });
            EXPECT_TRUE(isExpected) << window->Name() << " is seen under another window after " << trail;
        }
    }

    Random chance{std::uint64_t(GetParam())};
    std::string trail;
};

INSTANTIATE_TEST_SUITE_P(, MenuWalksTest, testing::Values(1));
TEST_P(MenuWalksTest, LeadHome) {
    Walk(100);
}

/// 15,000 walks, side by side.
class LongMenuWalksTest : public MenuWalksTest {};
// Seeds 2 to 5, as the range leaves out its end: 4 times 3750 walks, none with the short test's
// seed.
INSTANTIATE_TEST_SUITE_P(, LongMenuWalksTest, testing::Range(2, 6));
TEST_P(LongMenuWalksTest, LeadHome) {
    Walk(3750);
}

}  // namespace

}  // namespace Vrumble
