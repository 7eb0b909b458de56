#pragma once

#include <cmath>
#include <cstdint>
#include <vector>

namespace Synthesis {

inline constexpr int Rate = 44100;  ///< samples a second
inline constexpr double Pi = 3.14159265358979323846;

/// One channel of sound; 1 is full scale.
using Wave = std::vector<float>;

inline int Samples(double seconds) {
    return static_cast<int>(std::lround(seconds * Rate));
}

/// Calls `at(t)` for each sample, with its time in seconds.
template <class F>
Wave Render(double seconds, F at) {
    Wave wave(static_cast<std::size_t>(Samples(seconds)));
    for (std::size_t i = 0; i < wave.size(); ++i) wave[i] = static_cast<float>(at(double(i) / Rate));
    return wave;
}

/// Falls by 60 dB in that many seconds.
inline double Decay(double t, double seconds) {
    return t < 0 ? 0 : std::exp(-6.9078 * t / seconds);
}
/// Rises from 0 to 1 without a corner.
inline double Rise(double t, double seconds) {
    if (t <= 0) return 0;
    return t >= seconds ? 1 : 0.5 - 0.5 * std::cos(Pi * t / seconds);
}
/// Open from the start to the end, with soft edges.
inline double Gate(double t, double end, double attack, double release) {
    return Rise(t, attack) * (1 - Rise(t - end + release, release));
}
inline double Mix(double from, double to, double share) {
    return from + (to - from) * share;
}
/// Moves by equal ratios, as pitches do.
inline double Sweep(double from, double to, double share) {
    return from * std::pow(to / from, share < 0 ? 0 : share > 1 ? 1 : share);
}

/// Adds a wave to another from that moment on, making it longer where needed.
void Add(Wave& to, const Wave& wave, double seconds = 0, double gain = 1);
/// The same in a loop: what reaches beyond the end goes on at the start.
void AddAround(Wave& loop, const Wave& wave, std::int64_t sample, double gain);

double Peak(const Wave& wave);
/// Root of the mean square.
double Power(const Wave& wave);

/// Takes away what can't be heard but eats headroom, rounds the edges off, and scales to that peak. For one-shots.
Wave Finish(Wave wave, double peak = 0.8, double fadeOut = 0.02);
/// Does the same for a loop, whose edges must stay as they are.
Wave FinishLoop(Wave loop, double peak);

}  // namespace Synthesis
