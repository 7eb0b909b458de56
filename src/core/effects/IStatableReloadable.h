#pragma once

#include <memory>

#include "core/effects/IReloadableStateListener.h"
#include "engine/events/Event.h"

namespace Vrumble {

class ReloadableState;

/// An effect that is ready, then active for a while, then reloads. Its states lead it round.
class IStatableReloadable : public IReloadableStateListener {
public:
    /// Raised when somebody uses it.
    virtual Event<>& Activated() = 0;
    /// The active time is over.
    virtual void Deactivate() = 0;
    // Seconds of game time.
    virtual float ActiveDuration() const = 0;
    virtual float ReloadDuration() const = 0;

    /// Has to exit the current state, keep the new one and enter it.
    virtual void TransitionTo(std::shared_ptr<ReloadableState> state) = 0;
};

}  // namespace Vrumble
