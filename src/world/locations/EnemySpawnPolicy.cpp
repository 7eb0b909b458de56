/*
 * Registers the policy and its switch as the record's fields.
 */
#include "world/locations/EnemySpawnPolicy.h"

namespace Vrumble {

DEFINE_TYPE(OverrideableSpawnPolicy, FIELDS(enemySpawnPolicy, useOverriding))

}  // namespace Vrumble
