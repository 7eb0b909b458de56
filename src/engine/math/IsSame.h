#pragma once

#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"

namespace Engine {

/// To the last bit; `==` takes small moves and turns for none.
constexpr bool IsSame(Vector3 a, Vector3 b) {
    return a.x == b.x && a.y == b.y && a.z == b.z;
}
constexpr bool IsSame(Quaternion a, Quaternion b) {
    return a.x == b.x && a.y == b.y && a.z == b.z && a.w == b.w;
}

}  // namespace Engine
