#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// The loop of the first game. Only its state is read outside of it.
class Controller {
public:
    enum class GameStates { Start = 0, Help = 1, Selection = 2, Game = 3, GameOver = 4 };

    /// Stays at the start unless the first game is played.
    static GameStates& GameState() {
        static GameStates state = GameStates::Start;
        return state;
    }
};

}  // namespace Vrumble
