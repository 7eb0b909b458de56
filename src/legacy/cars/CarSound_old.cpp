/*
 * Gives each sound that has no audio source a looping one of its own, which plays from creation on
 * but stays silent until SetVolume first tunes it.
 */
#include "legacy/cars/CarSound_old.h"

#include <algorithm>

#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(CarSound_old, BASES(Component) FIELDS(group, sounds, volumeCurve, spatialBlend, minDist, maxDist))

void CarSound_old::OnCreate() {
    for (Sound& sound : sounds) {
        if (sound.source) continue;
        AudioSource& source = *Owner().Add<AudioSource>();
        sound.source = &source;
        source.SetOutput(group);
        source.SetClip(sound.clip);
        source.SetLooping(true);
        source.SetSpace({spatialBlend, RollOff::Linear, minDist, maxDist});
        source.SetVolume(0);
        // A random start keeps cars that share a clip from sounding in step.
        if (sound.clip) source.SetStartOffset(Random::Shared().Real(0, float(sound.clip->Length())));
        source.Play();
    }
}

CarSound_old::Sound* CarSound_old::GetSoundByID(const std::string& id) {
    const auto found = std::ranges::find(sounds, id, &Sound::id);
    return found == sounds.end() ? nullptr : &*found;
}

void CarSound_old::SetVolume(const std::string& id, float value, float rpm) {
    if (const Sound* told = GetSoundByID(id); told && told->externalVolume) told->source->SetVolume(value);
    for (const Sound& sound : sounds) {
        // A told volume was written to the source just above, so it is read back here. With a told
        // 0.5 and a common curve at 0.8, the source ends at 0.4.
        const float own = sound.externalVolume ? sound.source->Volume() : sound.volumeCurve.Evaluate(rpm);
        sound.source->SetVolume(own * volumeCurve.Evaluate(rpm));
        sound.source->SetPitch(sound.pitchCurve.Evaluate(rpm));
    }
}

}  // namespace Vrumble::Legacy
