#include "vehicles/sound/VehicleAudioSystem.h"

namespace Vrumble {

DEFINE_TYPE(VehicleAudioSystem, BASES(Component) FIELDS(defaultPreset))

}  // namespace Vrumble
