/*
 * Plays the menus by touch: every press waits until its button can be reached, then puts a tap
 * into the input queue and lets the game run on. Until carries the waiting and turns a goal that
 * never comes into an exception, while Expect only logs. Collect and ClearMenu are built from
 * Finds, Press and Film, so they follow what is on the screen and not a fixed script.
 */
#include "Visitor.h"

#include <chrono>

#include "Player.h"
#include "Sight.h"
#include "app/loading/LoadingService.h"
#include "economy/display/RewardShower.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Vector2.h"
#include "engine/platform/Console.h"
#include "engine/platform/Display.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/menu/MainMenuWindow.h"

namespace Vrumble {

void Visitor::Expect(bool holds, const std::string& what) {
    if (!holds) Console::Error("expected: " + what);
}

void Visitor::Until(const std::string& what, const std::function<bool()>& isReached, const std::function<void()>& step,
                    double seconds) {
    constexpr std::chrono::seconds RealPatience(20);
    const double end = Time::RealNow() + seconds;
    const auto realEnd = std::chrono::steady_clock::now() + RealPatience;
    while (!isReached()) {
        // Both clocks must have run out. Game time alone can pass quickly while a file still
        // loads, and real time alone can pass while few frames were played.
        if (Time::RealNow() > end && std::chrono::steady_clock::now() > realEnd) {
            player.Picture("stuck");
            throw InvalidOperationError("waited in vain for " + what);
        }
        step();
    }
}

void Visitor::WaitFor(const std::string& button) {
    Until(
        "the button " + button, [&] { return Sight::Reach(button) && !Scenes::FindFirst<LoadingService>(); },
        [&] { player.Wait(0.05); });
    player.Wait(0.3);
}

bool Visitor::Finds(const std::string& button) {
    return Sight::Await(button, [&] { player.Wait(1.0 / 60); }).has_value();
}

void Visitor::Press(const std::string& button, double wait) {
    Until(
        "the button " + button, [&] { return Sight::Reach(button).has_value(); }, [&] { player.Wait(0.05); });
    // The place is asked for anew, because Until hands back nothing. No step runs between its last
    // check and this line, so the button is still there.
    InputQueue::Tap(*Sight::Reach(button));
    player.Wait(wait);
}

void Visitor::Drag(float way) {
    const Vector2 start(float(Display::Width()) / 2 - way / 2, float(Display::Height()) * 0.45f);
    InputQueue::BeginTouch(0, start);
    // The finger arrives at the full way and then rests there for eight steps of 0.05 s, 0.4 s in
    // all, before it is lifted.
    for (const float part : {0.f, 0.1f, 0.4f, 0.7f, 1.f, 1.f, 1.f, 1.f, 1.f, 1.f, 1.f, 1.f}) {
        InputQueue::MoveTouch(0, start + Vector2(way * part, 0));
        player.Wait(0.05);
    }
    InputQueue::EndTouch(0);
    player.Wait(0.8);
}

void Visitor::Film(const std::string& name, int pictures, double apart) {
    for (int i = 0; i < pictures; ++i) {
        player.Wait(apart);
        if (name.empty()) continue;
        player.Picture(Format("{0:D3}-{1}{2}", ++taken, name, ending));
        if (onPicture) onPicture();
    }
}

int Visitor::Collect(const std::string& film) {
    constexpr const char* BoxButton = "WealthBoxWindow(Clone)";
    int collected = 0;
    // Finds waits for a box only when no reward is being shown. The limit of 100 presses ends the
    // loop if windows keep coming.
    for (int presses = 0; presses < 100 && (RewardShower::IsBusy() || Finds(BoxButton)); ++presses) {
        // Settled before Film lets time pass. When no reward is shown, it was the box button that
        // kept the loop going.
        const bool isBox = !RewardShower::IsBusy();
        Film(film, 1, 0.8);
        const char* button = isBox ? BoxButton : Sight::Reach("Next") ? "Next" : "Collect";
        // Compares the text, as comparing two char pointers would compare addresses. Boxes and
        // "Next" don't count.
        collected += button == std::string("Collect");
        Press(button, 0.15);
        if (isBox) Film(film, 2, 0.22);
    }
    return collected;
}

void Visitor::EnterMenu() {
    Until(
        "the menu", [] { return Scenes::FindFirst<MainMenuWindow>() && !Scenes::FindFirst<LoadingService>(); },
        [&] { player.Wait(0.05); });
    player.Wait(0.5);
}

void Visitor::ClearMenu() {
    Collect();
    // Tries at most five windows, so one that won't close can't hold the tour for ever.
    for (int i = 0; i < 5 && NavigableWindow::Current() != NavigableWindow::Main(); ++i)
        Press(Finds("Close") ? "Close" : "Back");
}

}  // namespace Vrumble
