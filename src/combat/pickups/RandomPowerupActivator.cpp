/*
 * Defines the type record of RandomPowerupActivator, with BasePowerupActivator as its base.
 */
#include "combat/pickups/RandomPowerupActivator.h"

namespace Vrumble {

DEFINE_TYPE(RandomPowerupActivator, BASES(BasePowerupActivator))

}  // namespace Vrumble
