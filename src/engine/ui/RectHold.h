#pragma once

#include "engine/types/Reflect.h"

namespace Engine {

/// The usual ways in which a parent holds a rectangle: at a corner, the middle of a side or its centre, along a whole
/// side, or everywhere. The pivot lies there, too.
// clang-format off
enum class RectHold {
    TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight,
    AlongTop, AlongBottom, AlongLeft, AlongRight, Fill,
};
// clang-format on
ENUM_NAMES(RectHold, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight, AlongTop,
           AlongBottom, AlongLeft, AlongRight, Fill)

}  // namespace Engine
