#pragma once

#include <vector>

#include "Filter.h"
#include "Wave.h"

namespace Synthesis {

/// One of the tones in which a struck thing rings.
struct Partial {
    double hertz;
    double gain;
    double seconds;  ///< until it is 60 dB weaker
};

Wave Ring(const std::vector<Partial>& partials, double attack = 0.0005);

/// A dull blow whose pitch falls: drums, bumpers, boxes on the ground.
Wave Thump(double fromHertz, double toHertz, double fall, double seconds);

/// Noise around a frequency that moves while it dies away.
Wave Burst(std::uint32_t seed, double fromHertz, double toHertz, double q, double seconds, double attack = 0.0005);

/// Many small hits, thinning out: splinters, shards, loose parts. Each is `make(hertz)`.
template <class F>
Wave Scatter(std::uint32_t seed, int count, double seconds, double lowest, double highest, F make) {
    Noise noise(seed);
    Wave wave;
    for (int i = 0; i < count; ++i) {
        const double share = noise(0, 1);
        const double when = seconds * share * share;
        const double gain = noise(0.3, 1) * Decay(when, seconds * 1.6);
        Add(wave, make(Sweep(lowest, highest, noise(0, 1))), when, gain);
    }
    return wave;
}

}  // namespace Synthesis
