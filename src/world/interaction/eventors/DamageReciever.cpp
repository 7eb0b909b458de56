/*
 * Registers the damage part with its coefficient; the event comes from ColliderEventor.
 */
#include "world/interaction/eventors/DamageReciever.h"

namespace Vrumble {

DEFINE_TYPE(DamageReciever, BASES(ColliderEventor) FIELDS(damageCoefficient))

}  // namespace Vrumble
