/*
 * Plays the engine as one clip whose pitch follows the speed, and lets it die away on a stop.
 * `isPlaying` decides who moves the pitch: `ApplySpeedCoeff` while it is set, the glide from
 * `Stop` afterwards.
 */
#include "vehicles/sound/SimpleVehicleAudioSystem.h"

#include "core/sound/AudioExtensions.h"
#include "engine/audio/AudioSource.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(SimpleVehicleAudioSystem, BASES(VehicleAudioSystem))

namespace {

constexpr float FadeTime = 2;         ///< seconds
constexpr float WindDownTime = 1.5f;  ///< seconds
constexpr float StoppedPitch = 0.4f;

}  // namespace

void SimpleVehicleAudioSystem::OnCreate() {
    audioSource = Get<AudioSource>();
}

void SimpleVehicleAudioSystem::Play() {
    // A fade still running from the last stop would pull the new sound down and stop the source.
    EndGlides();
    const EngineSoundPreset* sounds = GetSounds();
    if (!sounds || !audioSource) return Console::Error("No one VehicleSoundsPreset not found!");
    // The fade has lowered the volume. Before the first stop nothing is stored, and the source
    // keeps its own.
    if (volumeBeforeStop) audioSource->SetVolume(*volumeBeforeStop);
    audioSource->SetClip(sounds->audioClip);
    audioSource->Play();
    isPlaying = true;
}

void SimpleVehicleAudioSystem::Stop() {
    // A second stop during the fade would store the half-faded volume as the one to return to.
    if (!isPlaying) return;
    isPlaying = false;
    if (!audioSource) return;
    volumeBeforeStop = audioSource->Volume();
    volumeGlide = AudioExtensions::LerpVolume(audioSource, 0, FadeTime, [source = audioSource] {
        if (source) source->Stop();
    });
    // The pitch arrives after 1.5 s, before the volume reaches 0 at 2 s.
    pitchGlide = AudioExtensions::LerpPitch(audioSource, StoppedPitch, WindDownTime);
}

void SimpleVehicleAudioSystem::ApplySpeedCoeff(float speedCoeff) {
    const EngineSoundPreset* sounds = GetSounds();
    if (!isPlaying || !sounds || !audioSource) return;
    audioSource->SetPitch(sounds->GetPitch(audioSource->Pitch(), speedCoeff, Time::Delta()));
}

void SimpleVehicleAudioSystem::EndGlides() {
    volumeGlide.Dispose();
    pitchGlide.Dispose();
}

}  // namespace Vrumble
