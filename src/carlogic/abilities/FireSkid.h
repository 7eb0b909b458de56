#pragma once

#include "carlogic/abilities/Ability.h"
#include "carlogic/abilities/Tuned.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

struct FireSkidData {
    REFLECT_RECORD(FireSkidData, FIELDS(thresholdSpeed))
    float thresholdSpeed = 100;  ///< km/h
};

/// Is active above a speed. No car draws the burning tracks that are meant to go with that.
class FireSkid final : public Tuned<Ability, FireSkidData> {
    DECLARE_TYPE(FireSkid)
public:
    bool IsBurning() const { return IsAtWork() && CarSpeed() >= data.thresholdSpeed; }
};

}  // namespace Vrumble
