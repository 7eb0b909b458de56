#pragma once

#include "engine/events/Event.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Lets anybody subscribe to what enters and leaves the triggers of its object, and to the triggers that it enters.
class TriggerEvents final : public Component, public ITriggerReceiver {
    DECLARE_TYPE(TriggerEvents)
public:
    Event<Collider&> Entered;
    Event<Collider&> Stayed;
    Event<Handle<Collider>> Exited;

private:
    void OnTriggerEnter(Collider& other) override { Entered.RaiseGuarded(other); }
    void OnTriggerStay(Collider& other) override { Stayed.RaiseGuarded(other); }
    void OnTriggerExit(Handle<Collider> other) override { Exited.RaiseGuarded(other); }
};

}  // namespace Engine
