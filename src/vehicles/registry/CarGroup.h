#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Which side a vehicle is on.
enum class CarGroup {
    Player = 0,
    Faker = 100,  ///< plays against the player
    Cop = 200,
    OtherAI = 300,
    Neutral = 800,
    Undefined = 999,
};
ENUM_NAMES(CarGroup, Player, Faker, Cop, OtherAI, Neutral, Undefined)

}  // namespace Vrumble
