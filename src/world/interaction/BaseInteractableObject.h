#pragma once

#include <vector>

#include "core/lifetime/DisposableBehaviour.h"
#include "world/interaction/IListenerContainer.h"
#include "world/interaction/ITriggerContainer.h"
#include "world/interaction/listeners/BaseListenerComponent.h"
#include "world/interaction/triggers/BaseTriggerComponent.h"
#include "world/interaction/validators/DefaultValidators.h"

namespace Vrumble {

/// A thing of the world that reacts when it is touched. Its triggers notice the touch, its default validators decide
/// whether it counts at all, and its listeners do the rest, each by its own conditions:
///
///     { "type": "BaseInteractableObject", "triggers": ["#:SimplePhysicsTrigger"], "listeners": ["#:ScoreTypeAccrue"],
///       "defaultValidatorNames": [{ "name": "CarValidator" }, { "name": "VisibilityValidator" }] }
class BaseInteractableObject : public DisposableBehaviour,
                               public ITriggerContainer,
                               public IListenerContainer,
                               public ITrigger,
                               public IValidator {
    DECLARE_TYPE(BaseInteractableObject)
public:
    /// The designer's triggers come first.
    std::vector<Handle<ITrigger>> GetTriggers() const override;
    void AddTrigger(ITrigger& trigger) override { additionalTriggers.push_back(&trigger); }
    std::vector<Handle<IListener>> GetListeners() const override;
    void AddListener(IListener& listener) override { additionalListeners.push_back(&listener); }

    /// Raised with each touch that counts, after the listeners.
    InteractionEntryMessage& Triggered() override { return triggered; }
    /// Whether all default validators accept it.
    bool IsValid(const Interaction& interaction) const override;

protected:
    void OnCreate() override;
    void OnStart() override;
    virtual void CreateSubscribtions();
    virtual void NotifyListeners(const Interaction& interaction);

private:
    void OnInteractionEnter(const InteractionEntry& entry);

    std::vector<Handle<BaseTriggerComponent>> triggers;
    std::vector<Handle<BaseListenerComponent>> listeners;
    std::vector<DefaultValidatorName> defaultValidatorNames;

    InteractionEntryMessage triggered;
    std::vector<Handle<ITrigger>> additionalTriggers;
    std::vector<Handle<IListener>> additionalListeners;
    std::vector<const IValidator*> defaultValidators;  ///< they live as long as the process
};

}  // namespace Vrumble
