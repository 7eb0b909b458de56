#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "vehicles/sound/VehicleSoundsPreset.h"

namespace Vrumble {

/// How a vehicle is heard.
class VehicleAudioSystem : public Component {
    DECLARE_TYPE(VehicleAudioSystem)
public:
    /// The new sounds are heard from the next `Play` on. Null changes nothing.
    void SetPresetProvider(VehicleSoundsPreset* value) {
        if (value) preset = value;
    }
    /// Goes back to the template's own sounds.
    void UseDefaultPreset() { preset = nullptr; }

    virtual void Play() = 0;
    virtual void Stop() = 0;
    /// Called in every frame in which the vehicle has a driver.
    virtual void ApplySpeedCoeff(float speedCoeff) = 0;

protected:
    VehicleAudioSystem() = default;

    /// The vehicle's, else the template's, else the one that vehicles usually have. Null without any.
    const VehicleSoundsPreset* Preset() const;

private:
    Handle<VehicleSoundsPreset> defaultPreset;
    Handle<VehicleSoundsPreset> preset;
};

}  // namespace Vrumble
