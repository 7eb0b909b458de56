/*
 * Mixes waves, measures them and prepares them for output. Finish and FinishLoop both filter first
 * and scale last, so that the peak is that of the result; only Finish fades the edges, which would
 * leave a gap in a loop.
 */
#include "Wave.h"

#include <algorithm>

#include "Filter.h"

namespace Synthesis {

void Add(Wave& to, const Wave& wave, double seconds, double gain) {
    // The time must not be negative here; AddAround does take positions before the start.
    const auto start = static_cast<std::size_t>(Samples(seconds));
    to.resize(std::max(to.size(), start + wave.size()));
    for (std::size_t i = 0; i < wave.size(); ++i) to[start + i] += static_cast<float>(gain * wave[i]);
}

void AddAround(Wave& loop, const Wave& wave, std::int64_t sample, double gain) {
    const auto length = static_cast<std::int64_t>(loop.size());
    // The second modulo brings negative positions into the loop: -3 of 10 becomes 7. The loop must
    // not be empty.
    auto place = static_cast<std::size_t>((sample % length + length) % length);
    for (const float value : wave) {
        loop[place] += static_cast<float>(gain * value);
        if (++place == loop.size()) place = 0;
    }
}

double Peak(const Wave& wave) {
    double peak = 0;
    for (const float value : wave) peak = std::max(peak, std::abs(double(value)));
    return peak;
}

double Power(const Wave& wave) {
    double sum = 0;
    for (const float value : wave) sum += double(value) * value;
    return std::sqrt(sum / double(wave.size()));
}

namespace {

constexpr double LowestHertz = 30;

void Scale(Wave& wave, double peak) {
    // The floor keeps a silent wave silent instead of dividing by 0.
    const double gain = peak / std::max(Peak(wave), 1e-9);
    for (float& value : wave) value = static_cast<float>(value * gain);
}

}  // namespace

Wave Finish(Wave wave, double peak, double fadeOut) {
    Filter filter(LowestHertz);
    for (float& value : wave) value = static_cast<float>(filter.High(value));
    const double end = double(wave.size()) / Rate;
    for (std::size_t i = 0; i < wave.size(); ++i)
        wave[i] *= static_cast<float>(Gate(double(i) / Rate, end, 0.0008, fadeOut));
    Scale(wave, peak);
    return wave;
}

Wave FinishLoop(Wave loop, double peak) {
    Filter filter(LowestHertz);
    loop = Around(loop, [&](double value) { return filter.High(value); });
    Scale(loop, peak);
    return loop;
}

}  // namespace Synthesis
