#include "Filter.h"
#include "Library.h"
#include "Room.h"
#include "Struck.h"

namespace Synthesis {

namespace {

/// A tone whose pitch follows `hertzAt(t)`, with so much of its octave and twelfth.
template <class F>
Wave Glide(double seconds, double brightness, F hertzAt) {
    double phase = 0;
    return Render(seconds, [&](double t) {
        phase += 2 * Pi * hertzAt(t) / Rate;
        const double overtones = std::sin(2 * phase) + 0.6 * std::sin(3 * phase);
        return (std::sin(phase) + brightness * overtones) * Gate(t, seconds, 0.01, seconds / 3);
    });
}

/// Three steps up, and a heavy landing.
Wave Grow() {
    Wave wave;
    for (const int step : {0, 1, 2}) {
        const double base = 110 * std::pow(1.26, step);
        Add(wave, Glide(0.16, 0.7, [&](double t) { return Sweep(base, 2 * base, t / 0.16); }), 0.13 * step);
    }
    Add(wave, Thump(160, 45, 0.05, 0.5), 0.4, 2.2);
    return Finish(InRoom(wave, 0.25), 0.8);
}

/// A whistle that warbles down and ends in a pop.
Wave Dwindle() {
    Wave wave =
        Glide(0.5, 0.15, [](double t) { return Sweep(1700, 420, t / 0.5) * (1 + 0.07 * std::sin(2 * Pi * 18 * t)); });
    Add(wave, Thump(900, 400, 0.01, 0.07), 0.48);
    return Finish(InRoom(wave, 0.25), 0.6);
}

Wave Wail() {
    const auto pitch = [](double t) {
        return (390 + 190 * std::sin(Pi * t / 0.9)) * (1 + 0.025 * std::sin(2 * Pi * 6 * t));
    };
    Wave wave = Glide(0.9, 0.08, pitch);
    Add(wave, Glide(0.9, 0, [&](double t) { return 1.19 * pitch(t); }), 0.05, 0.5);
    return Finish(InRoom(wave, 0.5, 0.9, 1.1), 0.55, 0.2);
}

/// A hum that swells and locks in with a chime.
Wave ShieldUp() {
    Wave wave = Glide(0.35, 0.5, [](double t) { return Sweep(150, 520, t / 0.3); });
    Add(wave, Ring({{880, 1, 0.8}, {1318.5, 0.7, 0.6}, {2217.5, 0.3, 0.35}}), 0.26, 0.8);
    return Finish(InRoom(wave, 0.3), 0.65, 0.1);
}

/// Thick drops out of a can.
Wave Glug() {
    Wave wave;
    for (const int drop : {0, 1, 2, 3}) {
        const double base = 210 - 18 * drop;
        Add(wave, Glide(0.11, 0.2, [&](double t) { return Sweep(base, 2.6 * base, t / 0.11); }), 0.14 * drop);
    }
    return Finish(InRoom(wave, 0.2), 0.7);
}

}  // namespace

std::vector<Clip> Powerups() {
    return {{"Powerups/grow", [] { return Channels{Grow()}; }},
            {"Powerups/shrink", [] { return Channels{Dwindle()}; }},
            {"Powerups/ghost", [] { return Channels{Wail()}; }},
            {"Powerups/shield", [] { return Channels{ShieldUp()}; }},
            {"Powerups/oil", [] { return Channels{Glug()}; }}};
}

}  // namespace Synthesis
