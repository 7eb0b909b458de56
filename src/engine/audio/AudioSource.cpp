/*
 * Turns calls on the component into a run of its playback clock, which Sounds reads later to find
 * out what is heard. Enabling registers the source there, and disabling takes it out again.
 * One-shots are handed over with the settings of that moment, so later changes to the source don't
 * reach them.
 */
#include "engine/audio/AudioSource.h"

#include <algorithm>

#include "engine/audio/Sounds.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

DEFINE_TYPE(AudioSource,
            BASES(Component) FIELDS(clip, volume, pitch, variation, loop, playOnEnable, startOffset, output, space)
                CALLS(Play, PlayDelayed, Stop, Pause, Resume, SetVolume, SetPitch, SetLooping))

void AudioSource::SetClip(AudioClip* value) {
    // Setting the same clip again lets it play on.
    if (clip.Get() == value) return;
    Stop();
    clip = value;
}

void AudioSource::SetVolume(float value) {
    volume = std::clamp(value, 0.0f, 1.0f);
}

void AudioSource::SetPitch(float value) {
    pitch = std::max(value, 0.0f);
    playback.SetPitch(pitch * tuning);
}

void AudioSource::SetLooping(bool value) {
    loop = value;
    playback.SetLooping(value);
}

void AudioSource::PlayDelayed(float seconds) {
    Stop();
    // Another component's creation hook may start it before its own hooks have run.
    if (!clip || !IsEnabled() || !Owner().IsActive()) return;
    // Drawn once for each start and kept, so that SetPitch in mid-run doesn't jump to another
    // tuning: a tuning of 1.05 turns pitch 2 into 2.1.
    tuning = NewTuning();
    playback.SetPitch(pitch * tuning);
    playback.SetLooping(loop);
    playback.Start(clip->Length(), startOffset, seconds);
    run = Sounds::NewRun();
}

void AudioSource::PlayOneShot(AudioClip* oneShot, float volumeScale) {
    if (!IsEnabled() || !Owner().IsActive()) return;
    Sounds::Play({oneShot, GetTransform().Position(), volume * volumeScale, pitch * NewTuning(), output, space});
}

void AudioSource::PlayAt(AudioClip* clip, Vector3 worldPosition, float volume) {
    Sounds::Play({.clip = clip, .place = worldPosition, .volume = volume, .space = {.blend = 1}});
}

void AudioSource::OnEnable() {
    Sounds::Add(*this);
    // What is already playing isn't started anew.
    if (playOnEnable && !IsPlaying()) Play();
}

void AudioSource::OnDisable() {
    Stop();
    Sounds::Remove(*this);
}

}  // namespace Engine
