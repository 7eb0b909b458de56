/*
 * Finds a vehicle's sounds, falling back from its own preset to shared ones.
 */
#include "vehicles/sound/VehicleAudioSystem.h"

#include "core/effects/EffectsSettings.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(VehicleAudioSystem, BASES(Component) FIELDS(defaultPreset))

const VehicleSoundsPreset* VehicleAudioSystem::Preset() const {
    if (preset) return preset;
    if (defaultPreset) return defaultPreset;
    const SceneObject* usual = EffectsSettings::Current().VehicleAudioSystem();
    const auto* system = usual ? usual->Get<VehicleAudioSystem>() : nullptr;
    // Reads the field instead of calling `Preset()`, which would call itself without end if the
    // usual system had no sounds.
    return system ? system->defaultPreset.Get() : nullptr;
}

}  // namespace Vrumble
