/*
 * Renders rain and wind as seven-second loops with two channels, and thunder as a one-shot with
 * one. The loops shape noise from Air with Around and end in FinishLoop, which leaves their edges
 * alone. The sides differ because each gets its own seed.
 */
#include "Filter.h"
#include "Library.h"
#include "Struck.h"

namespace Synthesis {
namespace {

constexpr double Seconds = 7;

/// A loop of plain noise.
Wave Air(std::uint32_t seed) {
    Noise noise(seed);
    return Render(Seconds, [&](double) { return noise(); });
}

/// A steady hush, and single drops on roofs close by.
Wave RainSide(std::uint32_t seed) {
    Filter hush(5200, 0.6), body(900, 0.6), ground(350);
    Wave wave =
        Around(Air(seed), [&](double air) { return ground.High(0.55 * hush.Low(air) * 0.6 + 0.5 * body.Band(air)); });
    Noise noise(seed + 1);
    for (int i = 0; i < 900; ++i) {
        const double hertz = Sweep(900, 4200, noise(0, 1));
        const double strength = noise(0, 1);
        const Wave drop = Ring({{hertz, 1, 0.018}, {hertz * 1.9, 0.3, 0.008}});
        // The cube makes most drops faint: a strength of 0.5 gives 0.0625, a full one 0.5. Drops
        // near the end ring on at the start.
        AddAround(wave, drop, Samples(noise(0, Seconds)), 0.5 * strength * strength * strength);
    }
    return FinishLoop(wave, 0.45);
}

/// Gusts that open and close the air, and a whistle in the strongest.
Wave WindSide(std::uint32_t seed) {
    const Wave air = Air(seed);
    Filter low, whistle;
    std::size_t place = 0;
    return FinishLoop(Around(air,
                             [&](double value) {
                                 // The gusts swing 1, 3 and 7 times per loop, so they meet at the
                                 // seam. Their weights add up to 0.5, which keeps `gust` between 0
                                 // and 1.
                                 const double turn = 2 * Pi * double(place) / double(air.size());
                                 place = (place + 1) % air.size();
                                 const double gust = 0.5 + 0.25 * std::sin(turn + 0.4 * seed) +
                                                     0.17 * std::sin(3 * turn + 1.3) + 0.08 * std::sin(7 * turn + seed);
                                 low.Set(180 + 650 * gust, 0.8);
                                 whistle.Set(520 + 420 * gust, 14);
                                 // The whistle grows with the cube of the gust: its factor is
                                 // 0.0625 at half strength and 0.5 at full.
                                 return gust * (1.2 * low.Low(value) + 0.5 * gust * gust * whistle.Band(value));
                             }),
                      0.5);
}

Wave Thunder() {
    Noise noise(73);
    Filter sky, ground(120, 0.8);
    Wave wave = Render(2.8, [&](double t) {
        const double air = noise();
        double rolls = 0;
        // Later blows are weaker, down to 0.4 for the one at 1.5; Decay and Rise give 0 before
        // each starts.
        for (const double start : {0.0, 0.22, 0.55, 1.0, 1.5})
            rolls += Decay(t - start, 0.9) * Rise(t - start, 0.04) * (1 - 0.4 * start);
        sky.Set(110 + 2400 * Decay(t, 0.7), 0.6);
        return Soften(rolls * (1.4 * sky.Low(air) + 2.2 * ground.Low(air)));
    });
    return Finish(wave, 0.8, 0.6);
}

}  // namespace

std::vector<Clip> Weather() {
    return {
        {"rain",
         [] {
             // A side uses its seed and the next one, so 61 and 65 have none in common.
             return Channels{RainSide(61), RainSide(65)};
         },
         0.2f},
        {"wind",
         [] {
             return Channels{WindSide(71), WindSide(72)};
         },
         0.5f},
        {"thunder", [] { return Channels{Thunder()}; }},
    };
}

}  // namespace Synthesis
