/*
 * Waits for the groups to be initialized, then raises the event that fits the condition.
 */
#include "app/abtests/AbDependentEvent.h"

#include "app/abtests/ABSeparator.h"
#include "engine/base/Text.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(AbDependentEvent,
            BASES(DisposableBehaviour) FIELDS(condition, onConditionIsTrue, onConditionIsFalse) CALLS(CheckCondition))

void AbDependentEvent::OnCreate() {
    // Checking here directly could ask for a group before the groups are there.
    AddToThis(ABSeparator::ObservableInitialize().Subscribe([this](Unit) { CheckCondition(); }));
}

// Raises exactly one of the two events, and does so again on each call. With a blank test name it
// raises neither, not even onConditionIsFalse.
void AbDependentEvent::CheckCondition() {
    if (IsBlank(condition.testName)) {
        Console::Error("invalid test on object " + Owner().Name());
        return;
    }
    (condition.IsAbStatusMatch() ? onConditionIsTrue : onConditionIsFalse).Invoke();
}

}  // namespace Vrumble
