#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/time/Time.h"

namespace Vrumble {

/// What a ride is about. There are no modes yet; this is the life that all of them share.
class GameMode {
public:
    GameMode() = default;
    GameMode(const GameMode&) = delete;
    virtual ~GameMode() {
        if (current == this) current = nullptr;
    }

    /// Raised when another mode becomes the current one.
    static Event<GameMode&>& OnGameModeChanged() {
        static auto& changed = *new Event<GameMode&>();
        return changed;
    }
    /// Raised when a mode begins its ride, which is playing by then.
    static Event<GameMode&>& OnGameModeStarted() {
        static auto& started = *new Event<GameMode&>();
        return started;
    }
    Event<>& OnGameOver() { return gameOver; }

    // Of the current mode. Without one, nothing is playing and all times are 0.

    static bool IsPlaying() { return current && current->isPlaying; }
    /// Game time at which the ride ended.
    static double GameOverTime() { return current ? current->gameOverTime : 0; }
    /// Seconds of play.
    static double TimeSinceStart() {
        if (!current || current->startTime < 0) return 0;
        return (current->isPlaying ? Time::Now() : current->gameOverTime) - current->startTime;
    }
    /// For analytics.
    static const char* CurrentName() { return "(none)"; }

    void Init() {
        current = this;
        OnGameModeChanged().Raise(*this);
    }
    void Start() {
        startTime = Time::Now();
        isPlaying = true;
        OnGameModeStarted().Raise(*this);
    }
    void GameOver() {
        isPlaying = false;
        gameOverTime = Time::Now();
        gameOver.Raise();
    }

private:
    inline static GameMode* current = nullptr;

    Event<> gameOver;
    bool isPlaying = false;
    double startTime = -1;
    double gameOverTime = 0;
};

}  // namespace Vrumble
