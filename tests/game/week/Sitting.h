#pragma once

#include <functional>
#include <string>

#include "Game.h"
#include "engine/time/Clock.h"

namespace Vrumble {

/// One run of the real program, unseen and on a clock of its own, and the hands of somebody who sits before it.
class Sitting {
public:
    static constexpr double FrameSeconds = 1.0 / 30;

    /// Starts the game at noon, so many days after the first.
    explicit Sitting(int day);
    /// Closes the game as a player does. Returns how many errors it has reported.
    int Quit();

    void Wait(double seconds = FrameSeconds);
    /// Repeats `step`, which has to let time pass. Raises an error that tells the buttons on the screen when it takes
    /// longer than so many seconds.
    void Until(const std::string& goal, const std::function<bool()>& isReached, const std::function<void()>& step,
               double seconds = 120);
    double SecondsPlayed() const { return secondsPlayed; }

    /// Waits until windows have come to rest. False when no finger can reach such a button.
    bool TryPress(const std::string& button);
    /// Raises an error when it can't be reached within some seconds.
    void Press(const std::string& button);
    /// Taps at a part of the picture's width and height, from the lower left corner.
    void Tap(float x, float y);
    /// Drags through the middle of the screen, so many pixels to the right.
    void Drag(float way);

private:
    struct Unseen {
        explicit Unseen(int day);
        Engine::ManualClock clock;
    };
    Unseen unseen;  ///< before the game, which starts when it is made
    Game game;
    double secondsPlayed = 0;
};

}  // namespace Vrumble
