#pragma once

#include "engine/physics/CollisionEvents.h"
#include "engine/physics/TriggerEvents.h"
#include "world/interaction/triggers/BaseTriggerComponent.h"
#include "world/interaction/triggers/PhysicsTriggerMode.h"

namespace Vrumble {

/// Notices physical contacts.
class SimplePhysicsTrigger final : public BaseTriggerComponent {
    DECLARE_TYPE(SimplePhysicsTrigger)
protected:
    void OnCreate() override;
    void OnDisposed() override;

private:
    PhysicsTriggerMode _mode = PhysicsTriggerMode::TriggerEnter;
    // What a designer leaves out is taken from the trigger's own object, or added to it.
    Handle<CollisionEvents> collisionTrigger;
    Handle<TriggerEvents> triggerTrigger;
};

}  // namespace Vrumble
