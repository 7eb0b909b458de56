#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// How the player came to the next ride.
enum class GameStartOptions { MainMenu, Restart };

}  // namespace Vrumble
