#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// What the player is to do next. There are no missions yet.
class MissionController {
public:
    static void Initialize() {}
    /// Of the current mission, counted from 0.
    static int CurrentNumber() { return 0; }
};

}  // namespace Vrumble
