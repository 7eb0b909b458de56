/*
 * Registers the common base of reward assets as a kind of `Asset`.
 */
#include "economy/assets/BaseScriptableReward.h"

namespace Vrumble {

DEFINE_TYPE(BaseScriptableReward, BASES(Asset))

}  // namespace Vrumble
