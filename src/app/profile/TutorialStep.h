#pragma once

#include "core/Vrumble.h"

namespace Vrumble::TutorialSystem {

/// What new players learn, in this order. The profile keeps the number.
enum class TutorialStep {
    Start = 0,  ///< they get their first money
    Comics = 1,
    Handling = 2,
    RearMove = 3,
    Cones = 4,
    Bombs = 5,
    Guns = 6,
    Timeline = 7,
    Upgrade = 8,
    DailyBonus = 9,
    Offer = 10,
    Play = 11,
    End = 12,  ///< nothing is left to learn
};
ENUM_NAMES(TutorialStep, Start, Comics, Handling, RearMove, Cones, Bombs, Guns, Timeline, Upgrade, DailyBonus, Offer,
           Play, End)

enum class StepCompletionMode {
    Natural = 0,  ///< the player did it
    Skip = 1,
};
ENUM_NAMES(StepCompletionMode, Natural, Skip)

}  // namespace Vrumble::TutorialSystem
