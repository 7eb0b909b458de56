#pragma once

#include "app/abtests/AbCondition.h"
#include "core/lifetime/DisposableBehaviour.h"
#include "engine/events/EventList.h"

namespace Vrumble {

/// Lets a scene look different for the groups of an A/B test: raises one of two events once the groups are there.
class AbDependentEvent final : public DisposableBehaviour {
    DECLARE_TYPE(AbDependentEvent)

public:
    void CheckCondition();

protected:
    void OnCreate() override;

private:
    AbCondition condition;
    EventList<> onConditionIsTrue;
    EventList<> onConditionIsFalse;
};

}  // namespace Vrumble
