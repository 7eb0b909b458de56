/*
 * Registers the audio system that makes no sound as a `VehicleAudioSystem`.
 */
#include "vehicles/sound/MutedVehicleAudioSystem.h"

namespace Vrumble {

DEFINE_TYPE(MutedVehicleAudioSystem, BASES(VehicleAudioSystem))

}  // namespace Vrumble
