#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble::WeaponSystem {

struct AimStats {
    REFLECT_RECORD(AimStats, FIELDS(angleAccuracy, maxRotateSpeed))

    float angleAccuracy = 8;     ///< degrees; the largest error that may count as on target
    float maxRotateSpeed = 120;  ///< degrees a second
};

}  // namespace Vrumble::WeaponSystem
