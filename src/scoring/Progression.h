#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// How far the player has got: scores, quests and missions, levels.
class Progression {
public:
    /// Lets the parts of the game below it ask it, and tell it what they see. The first thing the program does.
    static void Connect();
};

}  // namespace Vrumble
