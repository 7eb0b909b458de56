#pragma once

#include <optional>

#include "core/Vrumble.h"

namespace Vrumble {

/// The keys with which developers help themselves during a ride.
namespace DebugKeys {

/// 0 to 7 in the frame in which one of the keys 1 to 8 goes down, and 9 more when Ctrl goes down with it.
std::optional<std::size_t> ChosenIndex();

/// A digit gives the player a powerup, and with Shift a weapon. Call it once a frame.
void ProcessDebugInput();

}  // namespace DebugKeys

}  // namespace Vrumble
