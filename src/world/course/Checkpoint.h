#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Collider;
}  // namespace Engine

namespace Vrumble {

/// A place on a course at which the player's next car may start, heading as it does.
class Checkpoint final : public Component, public ITriggerReceiver {
    DECLARE_TYPE(Checkpoint)
public:
    /// Raised when the player's car enters its trigger.
    Event<>& Passed() { return passed; }

protected:
    void OnCreate() override;

private:
    void OnTriggerEnter(Collider& other) override;

    Handle<Collider> trigger;  ///< on its own object, which goes when there is none

    Event<> passed;
};

}  // namespace Vrumble
