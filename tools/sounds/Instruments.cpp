/*
 * Computes single notes and drum hits as waves. Hertz turns a note name into the frequency that
 * the pitched instruments take. Many of these shape their tones with Hold, which keeps a note up
 * for the given seconds and then lets it fade, so they render longer than the note is held. The
 * guitars share String, a loop of samples that loses a little on each round, and hats and cymbal
 * share Metal. Filters and running phases live outside the lambda given to Render, because they
 * must last from one sample to the next.
 */
#include "Instruments.h"

#include <algorithm>
#include <initializer_list>
#include <stdexcept>
#include <string>

#include "Filter.h"
#include "Struck.h"

namespace Synthesis {

double Hertz(std::string_view note) {
    // The place of a letter is its number of half steps above C, and the blanks stand for the
    // black keys. Bb3 gives 11 - 1 - 9 = 1 half step above A, one octave down: about 233 hertz.
    constexpr std::string_view Names = "C D EF G A B";
    const std::size_t step = note.empty() ? Names.npos : Names.find(note[0]);
    if (step == Names.npos || note.size() < 2 || note.size() > 3)
        throw std::invalid_argument("no such note: " + std::string(note));
    const int shift = note.size() == 2 ? 0 : note[1] == '#' ? 1 : -1;
    const int octave = note.back() - '0';
    return 440 * std::pow(2, (int(step) + shift - 9) / 12.0 + octave - 4);
}

namespace {

/// Held to the end of the note, then let go.
double Hold(double t, double seconds, double attack, double release) {
    // The release begins only at the end of the note, so a wave has to run on past that point or
    // the fade is cut off.
    return Rise(t, attack) * (t < seconds ? 1 : Decay(t - seconds, release));
}

/// A string, struck near its end: what runs around in it loses its highs.
Wave String(double hertz, double seconds, double force, double sustain, double brightness) {
    const double period = Rate / hertz;
    const double share = 1 - std::exp(-2 * Pi * brightness / Rate);
    const double delay = period - (1 - share) / share;  // the damping takes its part of the time
    const auto whole = static_cast<std::size_t>(delay);
    const double rest = delay - double(whole);

    Noise noise(static_cast<std::uint32_t>(hertz * 10));
    Filter plectrum(900 + 5200 * force, 0.6);
    std::vector<double> string(whole + 1);
    for (double& value : string) value = plectrum.Low(noise());
    const std::size_t pick = string.size() / 7;  // cancels the tones that have a node there
    // A copy, since the loop below would otherwise subtract values that it has already changed.
    const std::vector<double> plucked = string;
    for (std::size_t i = 0; i < string.size(); ++i) string[i] -= 0.9 * plucked[(i + pick) % string.size()];

    // The loss of one round. High notes go round more often, so each of their rounds must lose
    // less to keep the same sustain.
    const double keep = Decay(period / Rate, sustain);
    double damped = 0;
    std::size_t place = 0;
    Filter body(220, 1.2);
    Wave wave = Render(seconds + 0.12, [&](double t) {
        // The loop has one slot more than the whole delay, so the slot at place is the oldest. A
        // delay of 100.3 makes 101 slots: first is 100 samples old, second is 101, and mixing them
        // by 0.3 gives 100.3. With whole samples only, high notes would be out of tune.
        const double first = string[(place + 1) % string.size()], second = string[place];
        const double value = Mix(first, second, rest);
        damped += share * (value - damped);
        // Only the damped value goes back into the loop. Body and fade shape what is heard and
        // leave the string alone.
        string[place] = damped * keep;
        place = (place + 1) % string.size();
        return (value + 0.5 * body.Band(value)) * (t < seconds ? 1 : Decay(t - seconds, 0.12)) * Rise(t, 0.0007);
    });
    // Evens out the notes: the peak is 0.8 at full force and 0.32 at none.
    const double gain = 0.8 * (0.4 + 0.6 * force) / Peak(wave);
    for (float& value : wave) value = static_cast<float>(value * gain);
    return wave;
}

/// Sheet brass. `tone` is the share of what rings in it; long sounds need little, or they whistle.
Wave Metal(std::uint32_t seed, double seconds, double lowest, double tone = 0.3) {
    Noise noise(seed);
    Filter high(lowest, 0.8), top(11500);
    const double hertz[] = {2050, 3070, 4110, 5330, 6170, 8210};
    return Render(seconds, [&](double t) {
        double sum = 0.7 * noise();
        // At a tone of 0.3 the six squares can add up to about 1.8 against 0.7 of noise; the 0.03
        // of Cymbal leaves them 0.18.
        for (const double each : hertz) sum += tone * Square(each * t - std::floor(each * t), each / Rate);
        return 0.5 * top.Low(high.High(sum)) * Decay(t, seconds) * Rise(t, 0.0005);
    });
}

}  // namespace

Wave ElectricPiano(double hertz, double seconds, double force) {
    return Render(seconds + 0.35, [=](double t) {
        const double turn = 2 * Pi * hertz * t;
        // Force counts by its square: the modulation starts near 2.75 at full force and 1.25 at
        // half, then settles towards 0.25. Soft notes are therefore rounder, not just quieter.
        const double bark = (0.5 + 2 * force * force) * Decay(t, 1.3) + 0.25;
        const double tine = 0.35 * force * Decay(t, 0.3) * std::sin(turn * 13.98);
        const double tone = std::sin(turn + bark * std::sin(turn) + tine) + 0.25 * std::sin(turn * 2) * Decay(t, 1.2);
        return 0.55 * (0.5 + 0.5 * force) * tone * Decay(t, 5.5) * Hold(t, seconds, 0.002, 0.3);
    });
}

// The length held is ignored, since a struck bar rings by its pitch: 1.1 seconds at 330 hertz and
// half that two octaves up. Force also feeds the upper tones, so a soft note is duller as well as
// quieter.
Wave Marimba(double hertz, double, double force) {
    const double ring = std::clamp(1.1 * std::sqrt(330 / hertz), 0.3, 1.6);
    Wave wave =
        Ring({{hertz, 0.8, ring}, {hertz * 3.93, 0.42 * force, ring * 0.45}, {hertz * 9.2, 0.2 * force, ring * 0.15}},
             0.001);
    Add(wave, Burst(81, 1400, 700, 0.8, 0.025), 0, 0.18 * force);
    for (float& value : wave) value = static_cast<float>(value * (0.4 + 0.6 * force));
    return wave;
}

Wave Vibraphone(double hertz, double seconds, double force) {
    return Render(seconds + 0.5, [=](double t) {
        const double motor = 1 - 0.22 * (0.5 + 0.5 * std::sin(2 * Pi * 5.2 * t));
        const double turn = 2 * Pi * hertz * t;
        const double tone = std::sin(turn) + 0.3 * force * Decay(t, 0.7) * std::sin(turn * 4) +
                            0.1 * force * Decay(t, 0.08) * std::sin(turn * 10);
        return 0.6 * (0.4 + 0.6 * force) * tone * motor * Decay(t, 3.2) * Hold(t, seconds, 0.0015, 0.5);
    });
}

// There is no release here: seconds is how long the bell rings, and the brightness of the strike
// fades in about a third of that.
Wave Bell(double hertz, double seconds, double force) {
    return Render(seconds, [=](double t) {
        const double turn = 2 * Pi * hertz * t;
        const double strike = 1.6 * force * Decay(t, 0.35 * seconds) * std::sin(turn * 3.5);
        return 0.7 * (std::sin(turn + strike) + 0.3 * std::sin(turn * 2.01) * Decay(t, 0.6 * seconds)) *
               Decay(t, seconds) * Rise(t, 0.001);
    });
}

// String scales its peak by force, so a hard note is driven further into the curve and sounds
// rougher. Low notes sustain longer: 2.6 seconds at 220 hertz, about 1.7 at 880.
Wave Guitar(double hertz, double seconds, double force) {
    Wave wave = String(hertz, seconds, force, 2.6 * std::pow(220 / hertz, 0.3), 6500);
    for (std::size_t i = 0; i < wave.size(); ++i)  // the amplifier's drive
        wave[i] = static_cast<float>(0.75 * Soften(1.7 * wave[i]));
    return wave;
}

Wave MutedGuitar(double hertz, double seconds, double force) {
    return String(hertz, std::min(seconds, 0.11), force, 0.35, 3200);
}

Wave Bass(double hertz, double seconds, double force) {
    Filter filter;
    return Render(seconds + 0.05, [&, step = hertz / Rate](double t) {
        const double phase = hertz * t - std::floor(hertz * t);
        filter.Set(hertz * 2.2 + (500 + 900 * force) * Decay(t, 0.35), 0.9);
        const double string = filter.Low(Saw(phase, step) * 0.8 + 0.3 * Square(phase, step, 0.3));
        // The sine does not pass the filter, so the lowest tone stays full while the filter
        // closes.
        return 0.75 * Soften(0.9 * string + 0.75 * std::sin(2 * Pi * hertz * t)) * Decay(t, 3.5) *
               Hold(t, seconds, 0.003, 0.05);
    });
}

Wave Organ(double hertz, double seconds, double force) {
    Noise noise(91);
    return Render(seconds + 0.04, [&](double t) {
        // Scaled by the ratio of each tone below, so that all of them bend by the same interval.
        const double leslie = 0.35 * std::sin(2 * Pi * 6.4 * t);
        double sum = 0;
        for (const auto& [ratio, gain] :
             {std::pair{0.5, 0.45}, {1.0, 1.0}, {1.5, 0.5}, {2.0, 0.6}, {3.0, 0.25}, {4.0, 0.2}})
            sum += gain * std::sin(2 * Pi * hertz * ratio * t + ratio * leslie);
        sum += 0.5 * noise() * Decay(t, 0.012);
        return 0.36 * (0.5 + 0.5 * force) * (1 + 0.12 * std::sin(2 * Pi * 6.4 * t + 1)) * Soften(0.7 * sum) *
               Hold(t, seconds, 0.004, 0.04);
    });
}

Wave Brass(double hertz, double seconds, double force) {
    Filter bell, mute(1250, 0.9);
    return Render(seconds + 0.09, [&](double t) {
        const double vibrato = 1 + 0.0035 * Rise(t - 0.25, 0.3) * std::sin(2 * Pi * 5.4 * t);
        const double scoop = t + 0.0006 * Decay(t, 0.12);  // the lips find the note
        double sum = 0;
        for (const double tuning : {0.9965, 1.0, 1.004}) {
            // The term with 40 sets the three saws apart from the start, at phases of about 0.86,
            // 0 and 0.16. Otherwise their edges would begin as one.
            const double phase = hertz * tuning * scoop + 0.002 * (vibrato - 1) * hertz + tuning * 40;
            sum += Saw(phase - std::floor(phase), hertz / Rate);
        }
        const double breath = Rise(t, 0.045) * (0.72 + 0.28 * Decay(t, 0.4));
        bell.Set(hertz * 1.2 + (900 + 2600 * force) * breath, 0.8);
        const double tone = bell.Low(sum);
        return 0.28 * (tone + 0.6 * mute.Band(tone)) * (0.5 + 0.5 * force) * Hold(t, seconds, 0.025, 0.1);
    });
}

Wave Whistle(double hertz, double seconds, double force) {
    Noise noise(93);
    Filter breath(hertz, 9);
    double phase = 0;
    return Render(seconds + 0.1, [&](double t) {
        const double slide = 1 - 0.045 * Decay(t, 0.13);
        // Summed sample by sample because the pitch moves. Multiplying a moving pitch by the time
        // would bend it further the longer the note lasts.
        phase += hertz * slide * (1 + 0.006 * Rise(t - 0.16, 0.25) * std::sin(2 * Pi * 5.1 * t)) / Rate;
        const double tone = std::sin(2 * Pi * phase) + 0.08 * std::sin(4 * Pi * phase);
        return 0.5 * (0.5 + 0.5 * force) * (tone + 0.35 * breath.Band(noise())) * Hold(t, seconds, 0.035, 0.12);
    });
}

Wave Kick() {
    Wave wave = Thump(170, 49, 0.022, 0.34);
    Add(wave, Burst(101, 2600, 900, 0.7, 0.012), 0, 0.5);
    for (float& value : wave) value = static_cast<float>(Soften(1.4 * value));
    return wave;
}

Wave Snare() {
    Wave wave = Ring({{186, 0.7, 0.14}, {331, 0.45, 0.09}}, 0.0008);
    Add(wave, Burst(102, 4200, 2600, 0.5, 0.2), 0, 1.1);
    return wave;
}

Wave Rim() {
    Wave wave = Ring({{1720, 0.6, 0.03}, {822, 0.6, 0.045}, {2650, 0.25, 0.02}});
    Add(wave, Burst(103, 3200, 2200, 0.8, 0.015), 0, 0.4);
    return wave;
}

Wave Clap() {
    Wave wave;
    // Three short hits of the same noise, then the longer tail.
    for (const double start : {0.0, 0.011, 0.023}) Add(wave, Burst(104, 1500, 1300, 1.1, 0.03), start, 0.9);
    Add(wave, Burst(105, 1400, 1100, 0.9, 0.2), 0.031, 1.1);
    return wave;
}

Wave ClosedHat() {
    return Metal(106, 0.06, 7000);
}
Wave OpenHat() {
    return Metal(107, 0.36, 6500, 0.12);
}
Wave Shaker() {
    return Burst(108, 6800, 7600, 1.2, 0.085, 0.022);
}
Wave Tambourine() {
    Wave wave = Metal(109, 0.14, 6000);
    Add(wave, Metal(110, 0.09, 7000), 0.022, 0.6);
    return wave;
}
Wave Cymbal() {
    return Metal(111, 1.7, 3800, 0.03);
}

Wave Cowbell() {
    Filter filter(860, 1.4);
    return Render(0.28, [&](double t) {
        const double sum =
            Square(562 * t - std::floor(562 * t), 562.0 / Rate) + Square(845 * t - std::floor(845 * t), 845.0 / Rate);
        // A short decay for the hit and a longer one for the ring.
        return 0.5 * filter.Band(sum) * (Decay(t, 0.24) * 0.6 + Decay(t, 0.03) * 0.6);
    });
}

Wave Conga(double hertz) {
    Wave wave = Thump(hertz * 1.35, hertz, 0.012, 0.24);
    Add(wave, Ring({{hertz * 1.6, 0.3, 0.07}, {hertz * 2.9, 0.15, 0.03}}));
    Add(wave, Burst(112, 1800, 900, 0.8, 0.018), 0, 0.35);
    return wave;
}

}  // namespace Synthesis
