/*
 * Runs the game without picture or sound on a clock that moves only when Wait() says so, and turns
 * a player's gestures into input. Each gesture queues its input and then waits, which runs the
 * frames that handle it. Until() repeats a step against a limit in game time, and Press() is built
 * on it.
 */
#include "game/week/Sitting.h"

#include <chrono>
#include <cstdlib>
#include <thread>

#include "Sight.h"
#include "app/performance/Performancer.h"
#include "engine/base/Error.h"
#include "engine/graphics/Painter.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Console.h"
#include "engine/platform/Display.h"
#include "engine/platform/Http.h"
#include "engine/time/DateTime.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Vrumble {

Sitting::Unseen::Unseen(int day) {
    ::setenv("SDL_VIDEODRIVER", "offscreen", 1);
    ::setenv("ALSOFT_DRIVERS", "none", 1);  // and unheard
    Console::SetPrintsErrorsOnly(true);
    clock.SetUtcTicks(clock.UtcTicks() + day * TimeSpan::TicksPerDay);
    Clock::SetCurrent(&clock);
    Performancer::Hold(true);
    Painter::SetDrawsOnDemand(true);
}

Sitting::Sitting(int day) : unseen(day) {}

// Closes first, so that errors reported while closing are counted too.
int Sitting::Quit() {
    game.Close();
    return game.Failures();
}

void Sitting::Wait(double seconds) {
    // Stopping at half a frame absorbs rounding errors: 0.2 seconds give six frames, although the
    // remainder is hardly ever exactly 0.
    for (; seconds > FrameSeconds / 2; seconds -= FrameSeconds) {
        // The clock stands while the server thinks, so a busy machine plays the same week as an idle one.
        while (Http::IsBusy()) {
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            game.RunFrame(0);
        }
        unseen.clock.Advance(FrameSeconds);
        secondsPlayed += FrameSeconds;
        game.RunFrame(FrameSeconds);
    }
}

void Sitting::Until(const std::string& goal, const std::function<bool()>& isReached, const std::function<void()>& step,
                    double seconds) {
    // The goal is checked before the limit, so reaching it at the last moment still counts. The
    // limit is in game time, so a step that never waits would loop for ever.
    for (const double limit = secondsPlayed + seconds; !isReached(); step()) {
        if (secondsPlayed < limit) continue;
        std::string buttons;
        for (const Button* button : Scenes::FindAll<Button>())
            if (Sight::CanReach(*button))
                buttons += " " + button->GetTransform().Parent()->Name() + "/" + button->Name();
        std::string windows;
        for (SimpleWindow* window : Scenes::FindAll<SimpleWindow>())
            if (window->IsShowing()) windows += " " + window->Name();
        throw InvalidOperationError("no way to " + goal + "; windows:" + windows + "; buttons:" + buttons);
    }
}

bool Sitting::TryPress(const std::string& button) {
    const auto place = Sight::Reach(button);
    if (!place) return false;
    InputQueue::Tap(*place);
    Wait(0.6);
    return true;
}

void Sitting::Press(const std::string& button) {
    // The check itself does the pressing and ends the loop at its first success, so the button is
    // pressed once.
    Until(
        button, [&] { return TryPress(button); }, [this] { Wait(0.2); }, 10);
}

void Sitting::Tap(float x, float y) {
    InputQueue::Tap({x * float(Display::Width()), y * float(Display::Height())});
    Wait(0.4);
}

void Sitting::Drag(float way) {
    const Vector2 start(float(Display::Width()) / 2 - way / 2, float(Display::Height()) * 0.45f);
    InputQueue::BeginTouch(0, start);
    // Shares of the whole way from the start, each held for two frames, so that the game sees a
    // movement and not a jump.
    for (const float part : {0.f, 0.1f, 0.4f, 0.7f, 1.f}) {
        InputQueue::MoveTouch(0, start + Vector2(way * part, 0));
        Wait(2 * FrameSeconds);
    }
    Wait(0.4);  // or the list would fly on
    InputQueue::EndTouch(0);
    Wait(0.8);
}

}  // namespace Vrumble
