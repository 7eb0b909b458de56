/*
 * Names the kinds of contact as single bits, so that a mode can hold several and be tested with a
 * bitwise and. The combined names are sums of the four single flags and must be kept in step with
 * them.
 */
#pragma once

#include <cstdint>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Which contacts count. Flags, and names for their combinations.
enum class PhysicsTriggerMode : std::uint8_t {
    None = 0,
    TriggerEnter = 1,
    TriggerExit = 2,
    CollisionEnter = 4,
    CollisionExit = 8,
    Trigger_All = 3,
    Collision_All = 12,
    // Both enters: 1 + 4. The exits are 2 + 8.
    Enters_All = 5,
    Exits_All = 10,
    All = 15,
};
ENUM_NAMES(PhysicsTriggerMode, None, TriggerEnter, TriggerExit, CollisionEnter, CollisionExit, Trigger_All,
           Collision_All, Enters_All, Exits_All, All)

namespace PhysicsTriggerModeExt {

// One shared bit is enough: Enters_All against Collision_All is 5 & 12 = 4, so true. None never
// matches.
constexpr bool HasAny(PhysicsTriggerMode mode, PhysicsTriggerMode flags) {
    return (int(mode) & int(flags)) != 0;
}
constexpr bool HasCollision(PhysicsTriggerMode mode) {
    return HasAny(mode, PhysicsTriggerMode::Collision_All);
}
constexpr bool HasTrigger(PhysicsTriggerMode mode) {
    return HasAny(mode, PhysicsTriggerMode::Trigger_All);
}

}  // namespace PhysicsTriggerModeExt

}  // namespace Vrumble
