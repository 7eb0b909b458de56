#pragma once

#include "core/Vrumble.h"

namespace Engine {
class Transform;
}

namespace Vrumble {

/// Says whom a car chases.
class ITargetProvider {
public:
    virtual ~ITargetProvider() = default;
    /// Null when there is nobody to chase.
    virtual Transform* GetTarget() = 0;
};

}  // namespace Vrumble
