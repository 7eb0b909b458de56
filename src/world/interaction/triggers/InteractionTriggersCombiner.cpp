/*
 * Listens to several triggers and raises its own event when the mode is satisfied. OnStart
 * subscribes to those known by then, so AddTrigger has to come earlier. The entry passed on is
 * that of the touch that completed the condition.
 */
#include "world/interaction/triggers/InteractionTriggersCombiner.h"

namespace Vrumble {

DEFINE_TYPE(InteractionTriggersCombiner, BASES(BaseTriggerComponent) FIELDS(mode, triggers))

std::vector<Handle<ITrigger>> InteractionTriggersCombiner::GetTriggers() const {
    std::vector<Handle<ITrigger>> result(triggers.begin(), triggers.end());
    result.insert(result.end(), additionalTriggers.begin(), additionalTriggers.end());
    return result;
}

void InteractionTriggersCombiner::OnStart() {
    for (const Handle<ITrigger>& trigger : GetTriggers()) {
        if (!trigger) continue;
        // The id is captured because the entry tells who touched, but not which trigger noticed
        // it.
        AddToThis(TriggerExtensions::AsObservable(*trigger).Subscribe(
            [this, id = trigger.Id()](const InteractionEntry& entry) { OnInnerTriggered(id, entry); }));
    }
}

void InteractionTriggersCombiner::OnInnerTriggered(ObjectId trigger, const InteractionEntry& entry) {
    // A set, so repeats count once. With three triggers firing as A, A, B, C its size goes 1, 1,
    // 2, 3, and WaitAll passes at C. It is never emptied, so later touches pass too.
    alreadyTriggered.insert(trigger);
    const std::size_t all = triggers.size() + additionalTriggers.size();
    if (mode == Mode::OnlyOne || alreadyTriggered.size() == all) OnTriggered(entry);
}

}  // namespace Vrumble
