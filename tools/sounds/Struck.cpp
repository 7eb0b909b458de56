/*
 * Builds struck sounds from sine partials, a falling tone or filtered noise, each opened by Rise
 * and let die by Decay.
 */
#include "Struck.h"

#include <algorithm>

namespace Synthesis {

Wave Ring(const std::vector<Partial>& partials, double attack) {
    double longest = 0;
    // The slowest partial sets the length; an empty list gives an empty wave.
    for (const Partial& partial : partials) longest = std::max(longest, partial.seconds);
    return Render(longest, [&](double t) {
        double sum = 0;
        for (const Partial& partial : partials)
            sum += partial.gain * Decay(t, partial.seconds) * std::sin(2 * Pi * partial.hertz * t);
        return sum * Rise(t, attack);
    });
}

Wave Thump(double fromHertz, double toHertz, double fall, double seconds) {
    double phase = 0;
    return Render(seconds, [&](double t) {
        // The phase is summed because the pitch changes; after `fall` seconds a tenth of the drop
        // is left, so 200 to 50 Hz stands at 65.
        phase += (toHertz + (fromHertz - toHertz) * Decay(t, fall * 3)) / Rate;
        return std::sin(2 * Pi * phase) * Decay(t, seconds) * Rise(t, 0.0015);
    });
}

Wave Burst(std::uint32_t seed, double fromHertz, double toHertz, double q, double seconds, double attack) {
    Noise noise(seed);
    Filter filter;
    return Render(seconds, [&](double t) {
        filter.Set(Sweep(fromHertz, toHertz, t / seconds), q);
        return filter.Band(noise()) * Decay(t, seconds) * Rise(t, attack);
    });
}

}  // namespace Synthesis
