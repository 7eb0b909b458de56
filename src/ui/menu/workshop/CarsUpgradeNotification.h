#pragma once

#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

/// Remembers at which level the player has seen each car in the workshop: only an upgrade that nobody has looked at
/// gets an alert.
class CarsUpgradeNotification {
public:
    static void OnCarUpgradeShowed(const std::string& carName, int level);
    static bool LevelShowed(const std::string& carName, int level);
};

}  // namespace Vrumble
