#pragma once

#include <set>
#include <vector>

#include "world/interaction/ITriggerContainer.h"
#include "world/interaction/triggers/BaseTriggerComponent.h"

namespace Vrumble {

/// Makes one trigger of several.
class InteractionTriggersCombiner final : public BaseTriggerComponent, public ITriggerContainer {
    DECLARE_TYPE(InteractionTriggersCombiner)
public:
    enum class Mode {
        OnlyOne,  ///< whenever one of them does
        WaitAll,  ///< once each of them has; from then on, whenever one of them does
    };

    std::vector<Handle<ITrigger>> GetTriggers() const override;
    void AddTrigger(ITrigger& trigger) override { additionalTriggers.push_back(&trigger); }

protected:
    void OnStart() override;

private:
    void OnInnerTriggered(ObjectId trigger, const InteractionEntry& entry);

    Mode mode = Mode::WaitAll;
    std::vector<Handle<BaseTriggerComponent>> triggers;

    std::vector<Handle<ITrigger>> additionalTriggers;
    std::set<ObjectId> alreadyTriggered;
};
ENUM_NAMES(InteractionTriggersCombiner::Mode, OnlyOne, WaitAll)

}  // namespace Vrumble
