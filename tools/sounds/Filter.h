#pragma once

#include "Wave.h"

namespace Synthesis {

/// Two poles, stable however fast its frequency moves.
class Filter {
public:
    explicit Filter(double hertz = 1000, double q = 0.707) { Set(hertz, q); }

    void Set(double hertz, double q = 0.707);
    double Low(double input) { return Feed(input), low; }
    double High(double input) { return Feed(input), input - damping * band - low; }
    /// 1 at its frequency, whatever the width.
    double Band(double input) { return Feed(input), damping * band; }

private:
    void Feed(double input);

    double g = 0, damping = 0, a1 = 0, a2 = 0, a3 = 0;
    double state1 = 0, state2 = 0;
    double low = 0, band = 0;
};

/// Noise from -1 to 1, the same for the same seed.
class Noise {
public:
    explicit Noise(std::uint32_t seed) : state(seed * 2654435761u + 1) {}
    double operator()();
    /// Between two values.
    double operator()(double from, double to) { return Mix(from, to, 0.5 + 0.5 * (*this)()); }

private:
    std::uint32_t state;
};

/// Runs a loop through something that remembers, such as a filter: after one round to warm up its end fits its start.
template <class F>
Wave Around(const Wave& loop, F process) {
    for (const float value : loop) process(value);
    Wave result;
    result.reserve(loop.size());
    for (const float value : loop) result.push_back(static_cast<float>(process(value)));
    return result;
}

/// Rounds peaks off instead of cutting them.
inline double Soften(double value) {
    return std::tanh(value);
}

/// Harmonics up to half the sample rate and none that fold back: a saw, and a square of any width, at a phase of 0 to
/// 1 that moves by `step` each sample.
double Saw(double phase, double step);
double Square(double phase, double step, double width = 0.5);

}  // namespace Synthesis
