#pragma once

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/math/Vector3.h"

namespace Engine {
class Shape;
}

namespace Vrumble::LoosePart {

/// A wheel or a ram comes off and rolls away, at that speed in m/s. It is gone when the result is disposed.
Disposable ThrowOff(Shape& part, Vector3 velocity);

}  // namespace Vrumble::LoosePart
