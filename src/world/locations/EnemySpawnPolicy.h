#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Who brings enemies into a ride.
enum class EnemySpawnPolicy {
    Default,   ///< the police spawner
    Custom,    ///< the location itself
    Disabled,  ///< nobody
};
ENUM_NAMES(EnemySpawnPolicy, Default, Custom, Disabled)

/// A policy that counts only when it is switched on.
struct OverrideableSpawnPolicy {
    DECLARE_RECORD(OverrideableSpawnPolicy)

    EnemySpawnPolicy enemySpawnPolicy = EnemySpawnPolicy::Default;
    bool useOverriding = false;

    /// Hands the policy out in any case.
    bool UsesOverriding(EnemySpawnPolicy& policy) const {
        policy = enemySpawnPolicy;
        return useOverriding;
    }
};

}  // namespace Vrumble
