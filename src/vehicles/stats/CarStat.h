#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// What players compare cars by. An upgrade may raise several.
enum class CarStat { Power = 1, Armor = 2, Mobility = 4 };
ENUM_NAMES(CarStat, Power, Armor, Mobility)

constexpr CarStat operator|(CarStat a, CarStat b) {
    return CarStat(int(a) | int(b));
}
constexpr bool Includes(CarStat stats, CarStat one) {
    return int(stats) & int(one);
}

}  // namespace Vrumble
