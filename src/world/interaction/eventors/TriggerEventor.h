#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/ITriggerReceiver.h"
#include "world/interaction/eventors/BaseEventor.h"

namespace Vrumble {

using TriggerEvent = EventList<Handle<Collider>>;

/// Relays whatever enters its trigger.
class TriggerEventor : public BaseEventor, public ITriggerReceiver {
    DECLARE_TYPE(TriggerEventor)
public:
    void OnTriggerEnter(Collider& other) override;

    /// Raised with who came, before the designer's other calls.
    TriggerEvent OnEvent;
};

}  // namespace Vrumble
