#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "world/interaction/ITrigger.h"

namespace Vrumble {

class ITriggerContainer {
public:
    virtual ~ITriggerContainer() = default;
    /// Those that are gone have an empty place.
    virtual std::vector<Handle<ITrigger>> GetTriggers() const = 0;
    /// Before the container starts; it doesn't hear of later ones.
    virtual void AddTrigger(ITrigger& trigger) = 0;
};

}  // namespace Vrumble
