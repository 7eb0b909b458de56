#pragma once

#include "core/Vrumble.h"

namespace Vrumble::MissionRewards {

/// Goes on to the next mission when the current one is over, and gives the player everything that missions up to there
/// still owe.
void PayDue();

}  // namespace Vrumble::MissionRewards
