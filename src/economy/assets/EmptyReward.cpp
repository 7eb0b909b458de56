/*
 * Registers a reward that consists of texts and a picture.
 */
#include "economy/assets/EmptyReward.h"

namespace Vrumble {

DEFINE_TYPE(EmptyReward, BASES(BaseScriptableReward) FIELDS(rewardInfo, showable))

}  // namespace Vrumble
