/*
 * Lists the stored fields of each designer reward; the derived ones name their base and add only
 * what is their own.
 */
#include "economy/rewards/SerializableWealthReward.h"

namespace Vrumble {

DEFINE_TYPE(SerializableWealthReward, FIELDS(type, amount) NEEDED(amount))
DEFINE_TYPE(SerializableWealthReward_CustomIcon, BASES(SerializableWealthReward) FIELDS(icon, overrideIcon))
DEFINE_TYPE(SerializableCustomWeightedWealth, BASES(SerializableWealthReward_CustomIcon) FIELDS(weight))
DEFINE_TYPE(WealthRewardS_CI_Hideable, BASES(SerializableWealthReward_CustomIcon) FIELDS(shouldHide))

}  // namespace Vrumble
