#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"

namespace Vrumble {

/// A way that somebody drives along.
class IPath {
public:
    virtual ~IPath() = default;
    /// Asked again and again on the way. `target` becomes the point to drive to; true once that is reached.
    virtual bool IsTargetDestinated(Vector3 current, Vector3& target) = 0;
};

}  // namespace Vrumble
