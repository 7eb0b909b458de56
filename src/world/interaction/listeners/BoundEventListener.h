#pragma once

#include "engine/events/EventList.h"
#include "world/interaction/listeners/BaseListenerComponent.h"

namespace Vrumble {

/// Makes the calls that a designer has written down.
class BoundEventListener final : public BaseListenerComponent {
    DECLARE_TYPE(BoundEventListener)
public:
    void InvokeActions() { onInteract.Invoke(); }

protected:
    void OnValidationSucceed(const Interaction&) override;

private:
    bool useDelay = false;
    float delay = 0;  ///< seconds
    EventList<> onInteract;
};

}  // namespace Vrumble
