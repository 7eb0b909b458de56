#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// Teaches how to steer. The police wait for its end.
class IHandlingHint {
public:
    virtual ~IHandlingHint() = default;
    /// Raised when the player has to read something; the car stands still.
    virtual Event<>& MessageShowed() = 0;
    /// The car goes on.
    virtual Event<>& ContinueButtonClicked() = 0;
    virtual Event<>& AllHintsDeactivated() = 0;
};

}  // namespace Vrumble
