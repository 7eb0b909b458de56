/*
 * Plays its sources together on Play, which OnEnable calls if playOnAwake is set. Clips are chosen
 * before the sources start, and done blocks further calls once a single play is used up.
 */
#include "world/props/SoundEmitter.h"

#include <algorithm>

namespace Vrumble {

DEFINE_TYPE(SoundEmitter, BASES(Component) FIELDS(once, playOnAwake, sources, randomClips, srcClips) CALLS(Play))

void SoundEmitter::OnEnable() {
    if (playOnAwake) Play();
}

void SoundEmitter::Play() {
    if (done) return;
    if (randomClips) ShuffleClips();
    for (AudioSource* source : sources)
        if (source) source->Play();
    done = once;
}

void SoundEmitter::ShuffleClips() {
    for (std::size_t i = 0; i < std::min(sources.size(), srcClips.size()); ++i) {
        auto& [clips, prevInd] = srcClips[i];
        const int count = static_cast<int>(clips.size());
        // With three clips and the last at 2, a step of 1 or 2 leads to 0 or 1.
        if (!sources[i] || count == 0) continue;
        // Another clip than the last one, each with the same chance.
        if (count > 1) prevInd = (prevInd + random.Integer(1, count)) % count;
        sources[i]->SetClip(clips[prevInd]);
    }
}

}  // namespace Vrumble
