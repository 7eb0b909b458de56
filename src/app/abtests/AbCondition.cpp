/*
 * Checks a designer's condition against the player's group: the number must be equal and, unless
 * the status condition is None, the test must be running or not as asked.
 */
#include "app/abtests/AbCondition.h"

#include "app/abtests/ABSeparator.h"
#include "core/names/NameAnnotation.h"

namespace Vrumble {

DEFINE_TYPE(AbCondition, NAMED_FIELD(testName, AbTestNamePopup().OrNone()) FIELDS(abNumberCondition, statusCondition))

bool AbCondition::IsAbStatusMatch() const {
    if (testName.empty()) return false;
    const AbGroup group = ABSeparator::GetGroup(testName);
    // With number 1 and TestActive, the group byte 5 matches, while byte 1, the same group with
    // the test not running, doesn't.
    return group.Number() == abNumberCondition && IsAbStatusMatch(group);
}

bool AbCondition::IsAbStatusMatch(AbGroup group) const {
    return statusCondition == AbStatusCondition::None ||
           group.IsActive() == (statusCondition == AbStatusCondition::TestActive);
}

}  // namespace Vrumble
