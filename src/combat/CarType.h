#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Engine {
class Collider;
}  // namespace Engine

namespace Vrumble {

/// Cars by the tag of their body.
enum class CarType { Player, AI, Everyone };
ENUM_NAMES(CarType, Player, AI, Everyone)

/// Whether the collider is a solid part of a car of that type.
bool IsCarOfType(const Collider& collider, CarType type);

}  // namespace Vrumble
