/*
 * Computes the filter, the noise and the two oscillators one sample at a time. Set changes only
 * the coefficients and Feed carries the two states on, so a frequency may move in mid-sound. Saw
 * and Square draw plain edges and let Corner round them within one step on either side.
 */
#include "Filter.h"

#include <algorithm>

namespace Synthesis {

void Filter::Set(double hertz, double q) {
    // The tangent runs off to infinity at half the rate, hence the limit of 0.45.
    g = std::tan(Pi * std::clamp(hertz, 5.0, Rate * 0.45) / Rate);
    damping = 1 / q;
    a1 = 1 / (1 + g * (g + damping));
    a2 = g * a1;
    a3 = g * a2;
}

void Filter::Feed(double input) {
    const double v3 = input - state2;
    band = a1 * state1 + a2 * v3;
    low = state2 + a2 * state1 + a3 * v3;
    state1 = 2 * band - state1;
    state2 = 2 * low - state2;
}

double Noise::operator()() {
    state ^= state << 13;
    state ^= state >> 17;
    state ^= state << 5;
    return double(state) / 2147483648.0 - 1;
}

namespace {

/// Smooths the jump that lies next to a phase of 0.
double Corner(double phase, double step) {
    if (phase < step) {
        const double t = phase / step;
        return t + t - t * t - 1;
    }
    if (phase > 1 - step) {
        const double t = (phase - 1) / step;
        return t * t + t + t + 1;
    }
    return 0;
}

}  // namespace

double Saw(double phase, double step) {
    return 2 * phase - 1 - Corner(phase, step);
}

double Square(double phase, double step, double width) {
    const double other = phase + 1 - width - std::floor(phase + 1 - width);
    // The last term takes out the mean: a width of 0.3 swings between 1.4 and -0.6, which averages
    // 0.
    return (phase < width ? 1 : -1) + Corner(phase, step) - Corner(other, step) + (1 - 2 * width);
}

}  // namespace Synthesis
