#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// Something that goes on for a while, such as a gun's fire.
class IEffect {
public:
    virtual ~IEffect() = default;

    virtual Event<>& Activated() = 0;
    virtual Event<>& Deactivated() = 0;
    /// Harmless while it goes on.
    virtual void Activate() = 0;
    /// Harmless when it doesn't.
    virtual void Deactivate() = 0;
};

}  // namespace Vrumble
