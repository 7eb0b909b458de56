#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "world/interaction/ITrigger.h"

namespace Vrumble {

class ITriggerContainer {
public:
    virtual ~ITriggerContainer() = default;
    /// Triggers that are gone leave an empty handle.
    virtual std::vector<Handle<ITrigger>> GetTriggers() const = 0;
    /// Call it before the container starts; later triggers aren't heard.
    virtual void AddTrigger(ITrigger& trigger) = 0;
};

}  // namespace Vrumble
