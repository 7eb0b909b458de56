#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"

namespace Vrumble::WeaponSystem {

class ShooterAsset;
class WeaponAsset;

/// A weapon together with what fires it, as cars and crates list them.
struct WeaponEntry {
    DECLARE_RECORD(WeaponEntry)

    Handle<WeaponAsset> weaponAsset;
    Handle<ShooterAsset> shooterAsset;  ///< a melee weapon needs none; a gun without one fires straight ahead, by hand
};

}  // namespace Vrumble::WeaponSystem
