#pragma once

#include <optional>

#include "engine/events/Disposable.h"
#include "vehicles/sound/VehicleAudioSystem.h"

namespace Engine {
class AudioSource;
}

namespace Vrumble {

/// The engine of a vehicle, heard through the audio source beside it.
class SimpleVehicleAudioSystem final : public VehicleAudioSystem {
    DECLARE_TYPE(SimpleVehicleAudioSystem)
public:
    /// Starts the clip from its beginning, as loud as before it stopped.
    void Play() override;
    /// The engine's sound winds down and dies away.
    void Stop() override;
    void ApplySpeedCoeff(float speedCoeff) override;

protected:
    void OnCreate() override;
    void OnDestroy() override { EndGlides(); }

private:
    const EngineSoundPreset* GetSounds() const { return Preset() ? &Preset()->engineSoundPreset : nullptr; }
    void EndGlides();

    Handle<AudioSource> audioSource;
    std::optional<float> volumeBeforeStop;
    bool isPlaying = false;
    Disposable volumeGlide;
    Disposable pitchGlide;
};

}  // namespace Vrumble
