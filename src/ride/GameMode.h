#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// What a ride is about. There are no modes yet.
class GameMode {
public:
    virtual ~GameMode() = default;

    /// Raised when another mode becomes the current one.
    static Event<GameMode&>& OnGameModeChanged() {
        static auto& changed = *new Event<GameMode&>();
        return changed;
    }
    Event<>& OnGameOver() { return gameOver; }
    /// For analytics.
    static const char* CurrentName() { return "(none)"; }

private:
    Event<> gameOver;
};

}  // namespace Vrumble
