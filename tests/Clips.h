/*
 * Computes a sine tone, encodes it as Vorbis and makes a clip from that.
 */
#pragma once

#include <VorbisWriter.h>

#include <cmath>

#include "engine/audio/AudioClip.h"

namespace Engine {

/// The file of a tone at half of the full loudness.
inline std::string ToneFile(double seconds, double hertz = 441, int channels = 1) {
    constexpr int rate = 44100;
    // The 0.5 rounds to the nearest sample: 0.00999 s is 440.559, so 441.
    std::vector<float> tone(std::size_t(seconds * rate + 0.5));
    // At 441 Hz one wave is exactly 100 samples.
    for (std::size_t i = 0; i < tone.size(); ++i) tone[i] = 0.5f * float(std::sin(i * hertz * 2 * M_PI / rate));
    return Synthesis::WriteVorbis(Synthesis::Channels(std::size_t(channels), tone), rate, 0.5f);
}

inline AudioClip* MakeClip(double seconds, double hertz = 441, int channels = 1) {
    return AudioClip::FromVorbis(ToneFile(seconds, hertz, channels));
}

}  // namespace Engine
