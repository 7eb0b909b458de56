#pragma once

#include <optional>

#include "engine/events/Disposable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "vehicles/sound/VehicleSoundsPreset.h"

namespace Engine {
class AudioSource;
}

namespace Vrumble {

/// The engine of a vehicle, heard through the audio source beside it.
class VehicleAudioSystem final : public Component {
    DECLARE_TYPE(VehicleAudioSystem)
public:
    /// Heard from the next `Play` on. Null for the template's own.
    void SetPreset(VehicleSoundsPreset* value) { preset = value; }

    /// From the beginning of the clip, as loud as before it stopped.
    void Play();
    /// It winds down and dies away.
    void Stop();
    /// In every frame with a driver.
    void ApplySpeedCoeff(float speedCoeff);

protected:
    void OnCreate() override;
    void OnDestroy() override { EndGlides(); }

private:
    const EngineSoundPreset* GetSounds() const;
    void EndGlides();

    Handle<VehicleSoundsPreset> defaultPreset;
    Handle<VehicleSoundsPreset> preset;

    Handle<AudioSource> audioSource;
    std::optional<float> volumeBeforeStop;
    bool isPlaying = false;
    Disposable volumeGlide;
    Disposable pitchGlide;
};

}  // namespace Vrumble
