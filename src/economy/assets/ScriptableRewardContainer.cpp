/*
 * Registers the container type with its base and three serialized fields.
 */
#include "economy/assets/ScriptableRewardContainer.h"

namespace Vrumble {

DEFINE_TYPE(ScriptableRewardContainer, BASES(RewardContainerAsset) FIELDS(reward, overrideInfo, customView))

}  // namespace Vrumble
