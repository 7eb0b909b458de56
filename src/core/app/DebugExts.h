#pragma once

#include "core/Vrumble.h"
#include "engine/math/Color.h"
#include "engine/math/Vector3.h"

/// Marks that only the editor draws into a scene. The game draws none.
namespace Vrumble::DebugExts {

inline void DrawCross(Vector3, Color, float /*duration*/ = 0) {}

}  // namespace Vrumble::DebugExts
