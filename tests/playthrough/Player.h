#pragma once

#include <filesystem>
#include <initializer_list>
#include <string>
#include <string_view>

#include "Game.h"
#include "engine/events/Disposable.h"
#include "engine/input/Key.h"
#include "engine/math/Vector3.h"
#include "engine/platform/SystemLanguage.h"
#include "engine/time/Clock.h"

/// Plays the game as a person would, only always the same way: frames take 1/60 s of game time however long they take
/// to draw, and chance begins with the same seed, unless PLAY_SEED gives another. PLAY_SAMPLES=4 smooths the edges of
/// all pictures, PLAY_WIDTH and PLAY_HEIGHT give the window another shape.
class Player {
public:
    /// The pictures go into that folder, which is emptied first. So are the player's own files.
    explicit Player(std::filesystem::path folder);

    Player& Wait(double seconds);
    /// Lets that time pass in few, long frames. Not for rides.
    Player& Idle(double seconds);
    /// Taps at a part of the picture's width and height, from the lower left corner.
    Player& Tap(float x, float y);
    /// Taps the middle of the button of that name, whatever may cover it.
    Player& TapButton(std::string_view name);
    Player& Press(Engine::Key key);
    /// Whether the game finds a connection to the world. The game server has to run for that.
    Player& SetConnected(bool value);
    Player& SetLanguage(Engine::SystemLanguage value);
    /// Sets the device's clock that many hours ahead, or back. No time passes.
    Player& MoveClock(double hours);
    /// Sets the size in pixels.
    Player& SetScreen(int width, int height);
    /// The player turns to another window, or comes back.
    Player& SetFocus(bool value);
    /// Switches as a menu does, through the loading screen.
    Player& SwitchTo(int scene);
    /// Leaves the game for an empty scene with copies of these templates.
    Player& Show(std::initializer_list<std::string_view> templates);
    /// A car of that model starts from there, and the keys steer it. It is the player's.
    Player& Drive(const std::string& modelName, Engine::Vector3 from, float heading);
    /// Takes that part of all that the player's car stands.
    Player& Hurt(float part);
    /// Counts that much of a score type, as if the player had done it.
    Player& Achieve(const std::string& scoreType, int amount);
    /// The player's car blows up.
    Player& Wreck();
    /// A car of that model drives by itself through the streets of a location, in that weather.
    Player& Tour(const std::string& modelName, const std::string& location, const std::string& weather);
    /// Puts one of the police's cars there, ready to be rammed.
    Player& PlaceCop(const std::string& modelName, Engine::Vector3 position, float heading);
    Player& Hold(Engine::Key key, double seconds);
    /// Drives through the streets of a ride, wherever they lead.
    Player& Roam(double seconds);
    /// From now on tells of each frame that takes the processor longer than that before it is drawn.
    Player& ReportFramesOver(double milliseconds);
    /// Saves what is on the screen now, and has its texts proofread.
    Player& Picture(const std::string& name);
    /// Takes a picture with the camera right above the player's car, where it stays.
    Player& CloseUp(const std::string& name);

    /// Ends the game and returns how many errors it reported, missing pictures included.
    int Finish();

private:
    void RunFrame();

    const std::filesystem::path folder;
    Game game;
    int missing = 0;
    double frameStart = 0;  ///< in milliseconds that this thread has worked
    Engine::DisposableSet reports;
};
