/*
 * Registers the light object as a field and SetLight as a call.
 */
#include "world/locations/GarageLocationView.h"

namespace Vrumble {

DEFINE_TYPE(GarageLocationView, BASES(Component) FIELDS(lightObj) CALLS(SetLight))

}  // namespace Vrumble
