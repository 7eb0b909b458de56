/*
 * Keeps two lists, one of the registered sources and one of the one-shots that belong to nobody.
 * Heard goes through both and builds its answer anew at each call: the place in the clip from the
 * playback clock, the gain from volume, mixer and listener. ShareLoudness comes last, as it weighs
 * the sounds against each other by those gains.
 */
#include "engine/audio/Sounds.h"

#include <algorithm>
#include <cmath>

#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioMixer.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/FirstUse.h"
#include "engine/scene/Transform.h"

namespace Engine {
namespace {

struct RunningOneShot : Sounds::OneShot {
    Playback playback;
    std::uint64_t run = 0;

    bool IsPlaying() const { return clip && playback.IsPlaying(); }
};

std::vector<AudioSource*>& Sources() {
    static FirstUse<std::vector<AudioSource*>> sources;
    return sources;
}

std::vector<RunningOneShot>& OneShots() {
    static FirstUse<std::vector<RunningOneShot>> oneShots;
    return oneShots;
}

/// Sets how loud and from where the sound reaches the listener.
void Place(HeardSound& sound, Vector3 place, const Spatial& space) {
    const AudioListener* listener = AudioListener::Current();
    if (!listener) return;
    sound.gain *= listener->Volume();
    if (space.blend <= 0) return;
    const Vector3 way = listener->GetTransform().DirectionToLocal(place - listener->GetTransform().Position());
    sound.gain *= space.Loudness(way.Length());
    // The length of the direction carries the blend: at 0.5 it is half as long as for a sound that
    // belongs wholly to its place.
    sound.direction = way.Normalized() * std::min(space.blend, 1.0f);
}

bool BeganTogether(const HeardSound& one, const HeardSound& other) {
    constexpr double Together = 0.05;  // seconds
    // Real seconds since the clip's start: position 0.2 at pitch 2 is an age of 0.1. The lower
    // limit keeps a pitch of 0 from dividing by zero.
    const auto age = [](const HeardSound& sound) { return sound.position / std::max(sound.pitch, 0.01f); };
    return one.clip == other.clip && !one.looping && !other.looping && std::abs(age(one) - age(other)) < Together;
}

/// Equal waves add up to one bang. With a shared loudness they sound like as many different ones. More than a few are
/// no richer, so the softest are left out.
void ShareLoudness(std::vector<HeardSound>& sounds) {
    constexpr int Most = 4;
    // Gains are compared as they were before sharing; otherwise those already lowered in this loop
    // would distort the rest.
    const std::vector<HeardSound> alone = sounds;
    for (HeardSound& sound : sounds) {
        if (sound.looping) continue;
        float number = 0;  // a soft one counts little for a loud one
        int louder = 0;
        for (const HeardSound& other : alone) {
            if (!BeganTogether(sound, other)) continue;
            // Each sound also meets itself here, so the number is at least 1. Four equal ones
            // count 4 and keep half their gain each. Of five, the one with the highest run has
            // four before it and falls silent. Heard has already dropped gains of 0, so the
            // division is sound.
            number += std::min(other.gain / sound.gain, 1.0f);
            louder += other.gain > sound.gain || (other.gain == sound.gain && other.run < sound.run);
        }
        sound.gain = louder < Most ? sound.gain / std::sqrt(std::min(number, float(Most))) : 0;
    }
    std::erase_if(sounds, [](const HeardSound& sound) { return sound.gain <= 0; });
}

}  // namespace

// The list holds bare pointers, so a source must be removed before it is destroyed.
void Sounds::Add(AudioSource& source) {
    Sources().push_back(&source);
}

void Sounds::Remove(AudioSource& source) {
    std::erase(Sources(), &source);
}

std::uint64_t Sounds::NewRun() {
    static std::uint64_t last = 0;
    return ++last;
}

void Sounds::Play(OneShot oneShot) {
    // One-shots that are over are cleared out only here; until then Heard passes over them,
    // because they no longer play.
    std::erase_if(OneShots(), [](const RunningOneShot& other) { return !other.IsPlaying(); });
    if (!oneShot.clip) return;
    RunningOneShot& added = OneShots().emplace_back(RunningOneShot{std::move(oneShot), {}, NewRun()});
    added.playback.SetPitch(added.pitch);
    added.playback.Start(added.clip->Length(), 0, 0);
}

bool Sounds::IsPlayed(const AudioClip& clip) {
    const auto uses = [&](const auto& sound) { return sound.clip.Get() == &clip && sound.playback.IsUnderWay(); };
    return std::ranges::any_of(Sources(), [&](const AudioSource* source) { return uses(*source); }) ||
           std::ranges::any_of(OneShots(), uses);
}

std::vector<HeardSound> Sounds::Heard() {
    std::vector<HeardSound> heard;
    const auto add = [&](const auto& sound, Vector3 place) {
        if (!sound.IsPlaying() || sound.playback.IsDelayed()) return;
        HeardSound& added = heard.emplace_back();
        added.run = sound.run;
        added.clip = sound.clip;
        added.position = sound.playback.Position();
        added.pitch = sound.playback.Pitch();
        added.gain = sound.volume * AudioMixer::Gain(sound.output);
        Place(added, place, sound.space);
        // Silent sounds are taken out at once, so the caller can tell by the size whether its
        // sound was added.
        if (added.gain <= 0) heard.pop_back();
    };
    for (const AudioSource* source : Sources()) {
        const std::size_t before = heard.size();
        add(*source, source->GetTransform().Position());
        if (heard.size() > before) heard.back().looping = source->loop;
    }
    for (const RunningOneShot& oneShot : OneShots()) add(oneShot, oneShot.place);
    ShareLoudness(heard);
    return heard;
}

}  // namespace Engine
