#pragma once

#include "core/Vrumble.h"

/// Pays missions, and shows later what they have paid: a mission can end in the middle of a ride, where no window may
/// open.
namespace Vrumble::MissionRewards {

/// Goes on to the next mission when the current one is over, and gives the player everything that missions up to there
/// still owe. It is gained and saved at once.
void PayDue();

/// Opens the windows of all that was paid and not shown yet, the earliest mission first.
void ShowPaid();

}  // namespace Vrumble::MissionRewards
