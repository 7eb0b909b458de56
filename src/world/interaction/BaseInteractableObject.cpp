/*
 * Passes a touch from the triggers through the default validators to the listeners, and then to
 * whoever subscribed to the thing itself, which is a trigger too. OnCreate turns the validator
 * names into validators, and OnStart subscribes to the triggers known by then. The listeners are
 * gathered anew for each touch, so one that is added late still hears the next.
 */
#include "world/interaction/BaseInteractableObject.h"

#include <algorithm>

namespace Vrumble {

DEFINE_TYPE(BaseInteractableObject, BASES(DisposableBehaviour) FIELDS(triggers, listeners, defaultValidatorNames))

std::vector<Handle<ITrigger>> BaseInteractableObject::GetTriggers() const {
    // The two lists hold different handle types, so a new list of the common type is built on each
    // call.
    std::vector<Handle<ITrigger>> result(triggers.begin(), triggers.end());
    result.insert(result.end(), additionalTriggers.begin(), additionalTriggers.end());
    return result;
}

std::vector<Handle<IListener>> BaseInteractableObject::GetListeners() const {
    std::vector<Handle<IListener>> result(listeners.begin(), listeners.end());
    result.insert(result.end(), additionalListeners.begin(), additionalListeners.end());
    return result;
}

bool BaseInteractableObject::IsValid(const Interaction& interaction) const {
    // Without validators this is true, so each touch counts.
    return std::ranges::all_of(defaultValidators, [&](const IValidator* each) { return each->IsValid(interaction); });
}

void BaseInteractableObject::OnCreate() {
    // A name that isn't known yields null and is left out, so it turns no touch away.
    for (const DefaultValidatorName& name : defaultValidatorNames)
        if (const IValidator* validator = name.GetValidator()) defaultValidators.push_back(validator);
}

void BaseInteractableObject::OnStart() {
    CreateSubscribtions();
}

void BaseInteractableObject::CreateSubscribtions() {
    for (ITrigger* trigger : GetTriggers()) {
        if (!trigger) continue;
        AddToThis(TriggerExtensions::AsObservable(*trigger).Subscribe(
            [this](const InteractionEntry& entry) { OnInteractionEnter(entry); }));
    }
}

void BaseInteractableObject::OnInteractionEnter(const InteractionEntry& entry) {
    // A touch refused here reaches neither the listeners nor the subscribers of this thing.
    if (!IsValid(entry)) return;
    NotifyListeners(entry);
    triggered.Raise(entry);
}

void BaseInteractableObject::NotifyListeners(const Interaction& interaction) {
    // The loop runs over a copy, so a listener may add another one while it is being called; the
    // new one hears the next touch.
    for (const Handle<IListener>& listener : GetListeners())
        if (listener) listener->OnInteract(interaction);
}

}  // namespace Vrumble
