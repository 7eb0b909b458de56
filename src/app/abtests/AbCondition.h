#pragma once

#include <cstdint>
#include <string>

#include "app/abtests/AbGroup.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

enum class AbStatusCondition { None, TestActive, TestInactive };
ENUM_NAMES(AbStatusCondition, None, TestActive, TestInactive)

/// Designer data that depends on the player's group in a test.
struct AbCondition {
    DECLARE_RECORD(AbCondition)

    std::string testName;                ///< one of `ABTestNames`; without one the condition never holds
    std::uint8_t abNumberCondition = 0;  ///< the group's number
    AbStatusCondition statusCondition = AbStatusCondition::None;

    bool IsAbStatusMatch() const;
    /// Whether the test is running, or over, as the condition wants it. The group's number doesn't matter here.
    bool IsAbStatusMatch(AbGroup group) const;
};

}  // namespace Vrumble
