/*
 * Turns the physical contacts chosen by _mode into touches. OnCreate finds or adds the components
 * that report these contacts and subscribes to the wanted events; each notice goes to OnTriggered
 * of the base, which may dispose the trigger. OnDisposed then removes the components that nobody
 * listens to.
 */
#include "world/interaction/triggers/SimplePhysicsTrigger.h"

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(SimplePhysicsTrigger, BASES(BaseTriggerComponent) FIELDS(_mode, collisionTrigger, triggerTrigger))

namespace {

template <class T>
void FindOrAdd(Handle<T>& events, SceneObject& object) {
    // A component that is set already is kept; next comes one that the object has, and only then
    // is one added. Triggers on the same object can thus share it.
    if (!events) events = object.Get<T>();
    if (!events) events = object.Add<T>();
}

/// Others may listen to the same contacts.
template <class T>
void DestroyIfUnheard(const Handle<T>& events) {
    // Both events are counted, so a listener to either one keeps the component alive.
    if (events && events->Entered.Count() + events->Exited.Count() == 0) Destroy(events);
}

}  // namespace

void SimplePhysicsTrigger::OnCreate() {
    const auto has = [this](PhysicsTriggerMode flag) { return PhysicsTriggerModeExt::HasAny(_mode, flag); };
    const auto notice = [this](const InteractionEntry& entry) { OnTriggered(entry); };

    // Has to come before the subscriptions, which use the handle unchecked. Either collision flag
    // fills it. With Enters_All, 5, both components are needed, but only their Entered events are
    // subscribed to.
    if (PhysicsTriggerModeExt::HasCollision(_mode)) FindOrAdd(collisionTrigger, Owner());
    if (has(PhysicsTriggerMode::CollisionEnter)) AddToThis(collisionTrigger->Entered.Subscribe(notice));
    if (has(PhysicsTriggerMode::CollisionExit)) AddToThis(collisionTrigger->Exited.Subscribe(notice));

    if (PhysicsTriggerModeExt::HasTrigger(_mode)) FindOrAdd(triggerTrigger, Owner());
    if (has(PhysicsTriggerMode::TriggerEnter)) AddToThis(triggerTrigger->Entered.Subscribe(notice));
    if (has(PhysicsTriggerMode::TriggerExit)) AddToThis(triggerTrigger->Exited.Subscribe(notice));
}

void SimplePhysicsTrigger::OnDisposed() {
    DestroyIfUnheard(collisionTrigger);
    DestroyIfUnheard(triggerTrigger);
}

}  // namespace Vrumble
