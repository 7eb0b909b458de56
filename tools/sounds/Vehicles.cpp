/*
 * Synthesizes engines, an electric motor, a skid, a horn and a siren, and lists them by name as
 * clips of one channel. The loops close because they hold whole turns or carry what overhangs back
 * to the start; they end in FinishLoop, which leaves their edges alone. The horn is a one-shot and
 * goes through Finish. Random parts take fixed seeds.
 */
#include <numeric>

#include "Filter.h"
#include "Library.h"
#include "Room.h"

namespace Synthesis {
namespace {

/// An engine at rest, to be played up to two and a half times as fast.
struct Engine {
    double firings;                  ///< a second, all cylinders together
    std::vector<double> strengths;   ///< of the cylinders in their order; uneven ones burble
    double unevenness;               ///< of the moments of firing
    double breath;                   ///< noise in each puff
    double clatter;                  ///< hard noises of valves and injectors
    std::vector<double> resonances;  ///< hertz, of the exhaust and the body
    double brightness;               ///< hertz
};

/// Puffs of pressure that ring through the exhaust.
Wave Run(const Engine& engine, std::uint32_t seed) {
    const int cylinders = static_cast<int>(engine.strengths.size());
    // About two seconds, cut to whole rounds of the cylinders so that their order goes on unbroken
    // at the seam: 66 firings a second with 8 cylinders make 132, cut to 128, or 1.94 seconds.
    const int firings = static_cast<int>(engine.firings * 2) / cylinders * cylinders;
    const double period = 1 / engine.firings;
    Wave puffs(static_cast<std::size_t>(Samples(firings * period)));
    Wave hard(puffs.size());
    Noise noise(seed);
    for (int i = 0; i < firings; ++i) {
        const double strength = engine.strengths[std::size_t(i % cylinders)] * noise(0.92, 1.0);
        // Odd cylinders fire late and even ones early: at 0.05 the gaps alternate between 1.1 and
        // 0.9 periods, before the random shift. The first moment may be negative, which AddAround
        // puts at the end of the loop.
        const double moment = period * (i + engine.unevenness * ((i % cylinders) % 2 ? 1 : -1) + noise(-0.012, 0.012));
        // A puff lasts longer than a period, so neighbours overlap and the last one runs on into
        // the start.
        const Wave puff = Render(period * 1.6, [&](double t) {
            const double pressure = Rise(t, period * 0.03) * Decay(t, period * 1.3);
            return pressure * (1 + engine.breath * noise());
        });
        AddAround(puffs, puff, Samples(moment), strength);
        const Wave knock = Render(0.012, [&](double t) { return noise() * Rise(t, 0.0005) * Decay(t, 0.012); });
        AddAround(hard, knock, Samples(moment + period * 0.3), engine.clatter * noise(0.4, 1.0));
    }
    std::vector<Filter> resonances;
    for (const double hertz : engine.resonances) resonances.emplace_back(hertz, 1.6);
    Filter body(engine.brightness), soft(4200, 0.6), knocks(2600, 1.0), ground(60, 0.8);
    std::size_t place = 0;
    const Wave loop = Around(puffs, [&](double puff) {
        // The puffs push mostly one way, so their constant part is removed before it can shift the
        // bending below.
        const double pressure = ground.High(puff);
        double ringing = 0.5 * body.Low(pressure);
        // By reference, as each filter has to keep its state from one sample to the next.
        for (Filter& resonance : resonances) ringing += 1.2 * resonance.Band(pressure);
        const double hardness = knocks.Band(hard[place]);
        // Wrapping keeps the knocks in step with the puffs even if Around passes the loop more
        // than once.
        place = (place + 1) % hard.size();
        // The pipe overblows, which is where an engine gets its growl from.
        const double growl = Soften(2.6 * ringing + 0.25) - Soften(0.25);
        // The offset in the growl bends the two halves of the wave unequally, and taking
        // Soften(0.25) off again leaves silence at zero.
        return soft.Low(0.55 * growl + 0.45 * ringing + hardness);
    });
    return FinishLoop(loop, 0.7);
}

/// A motor that sings, with the buzz of its current.
Wave Hum() {
    // The tones are multiples of 110 Hz and the wobbles 3 and 4 Hz, so one second holds whole
    // turns and the end meets the start; 110.5 would leave half a turn over.
    constexpr double Seconds = 1, Hertz = 110;
    return FinishLoop(Render(Seconds,
                             [](double t) {
                                 const double turn = 2 * Pi * Hertz * t, wobble = 0.15 * std::sin(2 * Pi * 3 * t);
                                 return 0.5 * std::sin(turn) + 0.3 * std::sin(2 * turn + wobble) +
                                        0.22 * std::sin(5 * turn + 2 * wobble) + 0.12 * std::sin(8 * turn - wobble) +
                                        0.05 * (1 + std::sin(2 * Pi * 4 * t)) * std::sin(12 * turn + wobble);
                             }),
                      0.6);
}

/// A tone whose frequency wanders and which fits its own start again. `wander` gives the ratio to `hertz`.
template <class F>
std::vector<double> LoopingPhase(double seconds, double hertz, F wander) {
    std::vector<double> steps(static_cast<std::size_t>(Samples(seconds)));
    for (std::size_t i = 0; i < steps.size(); ++i) steps[i] = hertz / Rate * wander(double(i) / Rate);
    const double turns = std::accumulate(steps.begin(), steps.end(), 0.0);
    std::vector<double> phase(steps.size());
    // Stretches the steps until their total is a whole number of turns: 1103.7 becomes 1104. The
    // sum begins at step 1, so the way from the last sample back to the first is worth steps[0]
    // and closes the circle.
    for (std::size_t i = 1; i < phase.size(); ++i) phase[i] = phase[i - 1] + steps[i] * std::round(turns) / turns;
    return phase;
}

/// Slow random motion around 0 that comes back to its start.
Wave Wander(double seconds, double hertz, std::uint32_t seed) {
    Noise noise(seed);
    Wave wave = Render(seconds, [&](double) { return noise(); });
    Filter slow(hertz), slower(hertz);
    wave = Around(wave, [&](double value) { return slower.Low(slow.Low(value)); });
    const double power = Power(wave);
    // Gives a root mean square of 1, so the callers' factors tell the usual size of the swing;
    // single values can go beyond 1.
    for (float& value : wave) value = static_cast<float>(value / power);
    return wave;
}

/// Rubber that sticks and slips: a few wailing tones over a hiss.
Wave Skid() {
    constexpr double Seconds = 1.6;
    const Wave pitch = Wander(Seconds, 9, 11), roughness = Wander(Seconds, 55, 12), swell = Wander(Seconds, 5, 13);
    const auto wander = [&](double share) {
        // `share` is copied because the returned function outlives this call. Both tones read the
        // same waves and so bend together; 0.025 of pitch usually moves 690 Hz by about 17 Hz.
        return [&, share](double t) {
            const auto i = static_cast<std::size_t>(Samples(t)) % pitch.size();
            return 1 + share * (0.025 * pitch[i] + 0.012 * roughness[i]);
        };
    };
    const std::vector<double> low = LoopingPhase(Seconds, 690, wander(1)),
                              high = LoopingPhase(Seconds, 1065, wander(1.4));
    Noise noise(14);
    Wave hiss = Render(Seconds, [&](double) { return noise(); });
    Filter rubber(1500, 0.8), road(380, 0.9);
    hiss = Around(hiss, [&](double value) { return 0.9 * rubber.Band(value) + 0.8 * road.Band(value); });
    Wave wave(hiss.size());
    for (std::size_t i = 0; i < wave.size(); ++i) {
        const double grip = 1 + 0.25 * swell[i] + 0.18 * roughness[i];
        const double a = 2 * Pi * low[i], b = 2 * Pi * high[i];
        // Each tone shifts its own phase, which adds overtones yet repeats with every turn, so the
        // loop still closes.
        const double wail = std::sin(a + 0.9 * std::sin(a)) + 0.6 * std::sin(b + 0.7 * std::sin(b));
        wave[i] = static_cast<float>(0.42 * grip * wail + 0.5 * hiss[i]);
    }
    Filter soft(4200);
    return FinishLoop(Around(wave, [&](double value) { return soft.Low(Soften(value)); }), 0.6);
}

/// Two reeds, a third apart, behind a grille.
Wave Honk(double seconds, double lower, double upper) {
    Filter mouth(1150, 1.1), soft(3600);
    return Render(seconds + 0.06, [&](double t) {
        const double bend = 1 - 0.03 * Decay(t, 0.08);  // the membranes need a moment
        double reeds = 0;
        for (const double hertz : {lower, upper}) {
            const double step = hertz * bend / Rate, phase = hertz * t * bend;
            reeds += Square(phase - std::floor(phase), step, 0.3);
        }
        // Open until `seconds`, then closed over 0.05: a horn of 0.42 is silent from 0.47 on.
        return soft.Low(0.5 * reeds + 1.2 * mouth.Band(reeds)) * Gate(t, seconds + 0.05, 0.012, 0.05);
    });
}

Wave Horn() {
    return Finish(InRoom(Honk(0.42, 392, 494), 0.25), 0.7);
}

Wave Siren() {
    constexpr double Seconds = 2.4;
    const std::vector<double> phase = LoopingPhase(Seconds, 760, [](double t) {
        const double place = t / Seconds;
        // Up for 55% of the time and down for the rest; both ends give 0, so the pitch meets
        // itself at about 547 Hz after a peak near 1079.
        const double up = place < 0.55 ? Rise(place, 0.55) : 1 - Rise(place - 0.55, 0.45);
        return Sweep(0.72, 1.42, up);
    });
    Wave wave(phase.size());
    for (std::size_t i = 0; i < wave.size(); ++i) {
        const double turn = 2 * Pi * phase[i];
        wave[i] = static_cast<float>(std::sin(turn) + 0.33 * std::sin(3 * turn) + 0.22 * std::sin(2 * turn) +
                                     0.1 * std::sin(5 * turn));
    }
    Filter cone(1300, 0.9);
    return FinishLoop(Around(wave, [&](double value) { return 0.5 * value + cone.Band(Soften(1.4 * value)); }), 0.38);
}

}  // namespace

std::vector<Clip> Vehicles() {
    const Engine hotRod{66, {1, 0.62, 0.9, 0.7, 1, 0.55, 0.85, 0.75}, 0.05, 0.35, 0.10, {130, 290, 640, 1350}, 2400};
    const Engine compact{84, {1, 0.86, 0.94, 0.82}, 0.015, 0.25, 0.12, {180, 460, 980, 1900}, 3000};
    const Engine truck{50, {1, 0.8, 0.9, 0.75, 0.95, 0.85}, 0.03, 0.45, 0.45, {110, 230, 520, 1100}, 2000};
    const Engine scooter{58, {1, 0.7}, 0.08, 0.4, 0.2, {240, 640, 1300, 2300}, 3200};
    // The engines are captured by copy, since they are locals that are gone once the list is
    // returned.
    return {
        {"Car Engine/hot_rod", [=] { return Channels{Run(hotRod, 1)}; }, 1.0f},
        {"Car Engine/compact", [=] { return Channels{Run(compact, 2)}; }, 1.0f},
        {"Car Engine/truck", [=] { return Channels{Run(truck, 3)}; }, 1.0f},
        {"Car Engine/scooter", [=] { return Channels{Run(scooter, 4)}; }, 1.0f},
        {"Car Engine/electric", [] { return Channels{Hum()}; }, 1.0f},
        {"skid", [] { return Channels{Skid()}; }, 1.0f},
        {"horn", [] { return Channels{Horn()}; }},
        {"siren", [] { return Channels{Siren()}; }, 1.0f},
    };
}

}  // namespace Synthesis
