/*
 * Registers a component type that has no fields of its own.
 */
#include "carlogic/cars/FrontalImpactAlerter.h"

namespace Vrumble {

DEFINE_TYPE(FrontalImpactAlerter, BASES(Component))

}  // namespace Vrumble
