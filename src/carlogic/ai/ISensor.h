#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"

namespace Engine {
class Transform;
}

namespace Vrumble {

/// Looks for a way around what is between a car and the place it wants to reach.
class ISensor {
public:
    virtual ~ISensor() = default;
    /// The car that it looks out for; null when that is gone.
    virtual Transform* Host() const = 0;
    /// Says where to steer now.
    virtual Vector3 GetNextPointTo(Vector3 destination) const = 0;
};

}  // namespace Vrumble
