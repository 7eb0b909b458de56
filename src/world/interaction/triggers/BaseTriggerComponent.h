#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "world/interaction/ITrigger.h"

namespace Vrumble {

/// Base of the components that notice touches. Subclasses call `OnTriggered`.
class BaseTriggerComponent : public DisposableBehaviour, public ITrigger {
    DECLARE_TYPE(BaseTriggerComponent)
public:
    InteractionEntryMessage& Triggered() override { return triggered; }

protected:
    /// With `once`, the trigger is disposed after the first time and notices nothing more.
    void OnTriggered(const InteractionEntry& entry);
    bool CanContinueWork() const { return !once || !isDone; }

    virtual void OnBeforeInvoke(const InteractionEntry&) {}
    virtual void OnAfterInvoke(const InteractionEntry&) {}

private:
    bool once = false;

    bool isDone = false;
    InteractionEntryMessage triggered;
};

}  // namespace Vrumble
