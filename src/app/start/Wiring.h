#pragma once

#include "core/Vrumble.h"

/// Hands the lower layers what they need to ask of the higher ones, which they can't include.
namespace Vrumble::Wiring {

/// Calls all functions below. The first thing the program does.
void Connect();

/// Which mode, location and mission a ride has, and what the story puts in their place.
void ConnectRides();
/// How far the player has got, for the profile, uploads, boxes and locked windows. Profiles are migrated from now on.
void ConnectProgression();
/// The windows that show rewards and open boxes.
void ConnectRewards();
void ConnectConsole();

}  // namespace Vrumble::Wiring
