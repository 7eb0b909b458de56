#pragma once

#include <functional>
#include <string>

class Player;

namespace Vrumble {

/// Somebody who plays by presses, and complains when the game isn't as it should be.
class Visitor {
public:
    explicit Visitor(Player& player) : player(player) {}

    static void Expect(bool holds, const std::string& what);

    /// Repeats the step, which lets time pass, until the goal is reached. Gives up with InvalidOperationError when
    /// that many seconds of the game have passed, and enough real ones for a slow disk or server.
    void Until(const std::string& what, const std::function<bool()>& isReached, const std::function<void()>& step,
               double seconds = 60);
    /// Waits until no loading screen is there and the button can be pressed.
    void WaitFor(const std::string& button);
    /// Whether that button is there, or will be in a moment.
    bool Finds(const std::string& button);
    /// Presses the button as soon as nothing covers it.
    void Press(const std::string& button, double wait = 0.4);
    /// Sideways across the screen, in pixels.
    void Drag(float way);
    /// Takes so many pictures, so many seconds apart. Without a name it only waits.
    void Film(const std::string& name, int pictures = 1, double apart = 0);
    /// Opens boxes, steps through rewards and collects them. Returns how many windows it has collected in.
    int Collect(const std::string& film = "");
    void EnterMenu();
    /// Closes what has opened by itself.
    void ClearMenu();

    Player& player;
    std::string ending;               ///< of the pictures' names
    std::function<void()> onPicture;  ///< hears of each one that is filmed

private:
    int taken = 0;
};

}  // namespace Vrumble
