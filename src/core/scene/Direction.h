#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"

namespace Vrumble {

enum class Direction { Forward, Back, Up, Down, Left, Right };
ENUM_NAMES(Direction, Forward, Back, Up, Down, Left, Right)

/// Whose axes a direction follows: the object's own or the world's.
enum class DirectionMode { Local, Global };
ENUM_NAMES(DirectionMode, Local, Global)

/// Zero for a value that is none of them.
constexpr Vector3 ToVector3(Direction direction) {
    switch (direction) {
        case Direction::Forward:
            return {0, 0, 1};
        case Direction::Back:
            return {0, 0, -1};
        case Direction::Up:
            return {0, 1, 0};
        case Direction::Down:
            return {0, -1, 0};
        case Direction::Left:
            return {-1, 0, 0};
        case Direction::Right:
            return {1, 0, 0};
    }
    return {};
}

}  // namespace Vrumble
