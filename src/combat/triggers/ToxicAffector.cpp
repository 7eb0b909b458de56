/*
 * Registers a trigger zone that does nothing to the colliders it gets.
 */
#include "combat/triggers/ToxicAffector.h"

namespace Vrumble {

DEFINE_TYPE(ToxicAffector, BASES(TriggerEnterAffector))

}  // namespace Vrumble
