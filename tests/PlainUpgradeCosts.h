#pragma once

#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

/// The built-in costs in place of the designers', for tests that count with them.
inline void UsePlainUpgradeCosts() {
    CarUpgradeSettings::Current().OverwriteFromJson(CarUpgradeSettings().ToJson());
}

}  // namespace Vrumble
