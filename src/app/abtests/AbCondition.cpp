#include "app/abtests/AbCondition.h"

#include "app/abtests/ABSeparator.h"

namespace Vrumble {

bool AbCondition::IsAbStatusMatch() const {
    if (testName.empty()) return false;
    const AbGroup group = ABSeparator::GetGroup(testName);
    return group.Number() == abNumberCondition && IsAbStatusMatch(group);
}

bool AbCondition::IsAbStatusMatch(AbGroup group) const {
    return statusCondition == AbStatusCondition::None ||
           group.IsActive() == (statusCondition == AbStatusCondition::TestActive);
}

}  // namespace Vrumble
