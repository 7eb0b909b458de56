/*
 * Adds triggers or listeners found in the scene to a container while the objects are being
 * created. Both subclasses ask FindContainer for the target, search from their own object as deep
 * as searchDepth says, and leave out components of the base types, which a container's own lists
 * can name. This has to happen in OnCreate, because BaseInteractableObject subscribes to its
 * triggers in OnStart.
 */
#include "world/interaction/AdditionalInitializers.h"

#include "core/scene/SceneObjectExtensions.h"

namespace Vrumble {

DEFINE_TYPE(AdditionalInitializer, BASES(Component) FIELDS(searchDepth, interactableObject, interactableHolder))
DEFINE_TYPE(AdditionalTriggersInitializer, BASES(AdditionalInitializer))
DEFINE_TYPE(AdditionalListenersInitializer, BASES(AdditionalInitializer))

template <class TContainer>
TContainer* AdditionalInitializer::FindContainer() const {
    // The thing converts to either container interface, as it implements both.
    if (BaseInteractableObject* named = interactableObject) return named;
    const SceneObject* holder = interactableHolder;
    return (holder ? *holder : Owner()).Get<TContainer>();
}

void AdditionalTriggersInitializer::OnCreate() {
    auto* container = FindContainer<ITriggerContainer>();
    if (!container) return;
    // A BaseInteractableObject is a container and a trigger at once, so the search can come upon
    // the container itself. The cast gives the pointer to compare with; it is null when the
    // container is no trigger, and then nothing is held back.
    const auto* ownTrigger = dynamic_cast<ITrigger*>(container);
    for (ITrigger* trigger : SceneObjectExtensions::GetComponents<ITrigger>(&Owner(), searchDepth)) {
        // A thing that triggered itself would never stop.
        if (!dynamic_cast<BaseTriggerComponent*>(trigger) && trigger != ownTrigger) container->AddTrigger(*trigger);
    }
}

void AdditionalListenersInitializer::OnCreate() {
    auto* container = FindContainer<IListenerContainer>();
    if (!container) return;
    for (IListener* listener : SceneObjectExtensions::GetComponents<IListener>(&Owner(), searchDepth))
        if (!dynamic_cast<BaseListenerComponent*>(listener)) container->AddListener(*listener);
}

}  // namespace Vrumble
