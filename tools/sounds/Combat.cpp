/*
 * Mixes the sounds of crashes, explosions, weapons and breaking things from a few kinds of layers:
 * thumps, bursts of noise, ringing metal and scattered bits. A recipe usually adds its layers at a
 * start and a gain, presses the sum, puts it in a room and finishes it at a peak level. The order
 * matters, since layers added before Pressed are squeezed together and those added after it keep
 * their own shape. Combat pairs the recipes with clip names and runs none of them itself. Seeds
 * are fixed, so a clip comes out the same each time.
 */
#include "Filter.h"
#include "Library.h"
#include "Room.h"
#include "Struck.h"

namespace Synthesis {
namespace {

/// Sheet metal: many tones without a common root. Bigger sheets ring lower and longer.
Wave Sheet(double hertz, double seconds, std::uint32_t seed) {
    Noise noise(seed);
    std::vector<Partial> partials;
    // Each tone lands up to four percent off its ratio, and its length falls with the root of the
    // ratio: at 4.11 it rings about half as long as the lowest. Braces are evaluated from left to
    // right, so pitch is drawn before loudness and a seed keeps its sound.
    for (const double ratio : {1.0, 1.58, 2.24, 2.92, 3.46, 4.11, 5.23})
        partials.push_back(
            {hertz * ratio * noise(0.96, 1.04), noise(0.4, 1) / std::sqrt(ratio), seconds / std::sqrt(ratio)});
    return Ring(partials);
}

// Scales the peak to the drive before rounding it, so the squeezing does not depend on how many
// layers were added. A drive of 1.7 puts the peak at tanh(1.7), about 0.94, and lifts the quiet
// parts against it. The wave must not be silent, as its peak is the divisor.
Wave Pressed(Wave wave, double drive) {
    const double gain = drive / Peak(wave);
    for (float& value : wave) value = static_cast<float>(Soften(value * gain));
    return wave;
}

Wave Shard(double hertz) {
    return Ring({{hertz, 1, 0.09}, {hertz * 1.51, 0.5, 0.05}});
}
// Dies in a third of the time a Shard takes, so it clicks where that one tinkles.
Wave Splinter(double hertz) {
    return Ring({{hertz, 1, 0.03}, {hertz * 2.7, 0.4, 0.014}});
}

/// A door that is dented: little but sheet.
Wave Dent() {
    Wave wave = Thump(210, 110, 0.02, 0.09);
    Add(wave, Burst(1, 2600, 900, 0.7, 0.09), 0, 0.8);
    Add(wave, Sheet(390, 0.34, 1), 0.002, 0.6);
    Add(wave, Sheet(620, 0.2, 4), 0.05, 0.25);
    return Finish(InRoom(Pressed(wave, 1.7), 0.22), 0.75);
}

/// A bumper that cracks and springs back: plastic, which hardly rings.
Wave Bumper() {
    Wave wave = Ring({{235, 1, 0.09}, {410, 0.8, 0.06}, {730, 0.6, 0.04}, {1180, 0.4, 0.025}});
    Add(wave, Burst(2, 1500, 700, 0.6, 0.08), 0, 1.1);
    // The spring back, 45 milliseconds after the crack.
    Add(wave, Burst(12, 1900, 1100, 0.8, 0.04), 0.045, 0.7);
    Add(wave, Scatter(52, 10, 0.2, 700, 2200, Splinter), 0.05, 0.35);
    return Finish(InRoom(Pressed(wave, 2.4), 0.2), 0.85);
}

/// Both, and the weight of a car behind them.
Wave Blow() {
    Wave wave = Thump(190, 95, 0.03, 0.13);
    Add(wave, Burst(3, 2000, 420, 0.6, 0.15), 0, 2);
    Add(wave, Sheet(330, 0.22, 3), 0.003, 0.4);
    Add(wave, Scatter(53, 7, 0.22, 900, 2600, Splinter), 0.04, 0.25);
    return Finish(InRoom(Pressed(wave, 1.8), 0.22), 0.8);
}

// The seed changes the noise and shifts the pitch of both sheets by a factor of 0.85 to 1.2. The
// starts of the layers stay the same.
Wave BigCrash(std::uint32_t seed) {
    Noise noise(seed * 7);
    Wave wave = Thump(150, 48, 0.05, 0.42);
    Add(wave, Burst(seed, 3200, 260, 0.6, 0.34), 0, 1.3);
    Add(wave, Sheet(175 * noise(0.85, 1.2), 0.6, seed), 0.004, 0.35);
    Add(wave, Sheet(410 * noise(0.85, 1.2), 0.35, seed + 1), 0.055, 0.25);
    Add(wave, Burst(seed + 9, 1500, 400, 0.7, 0.2), 0.07, 0.6);
    wave = Pressed(wave, 2.4);
    // Debris is added after the pressing, or the blow would push it down.
    Add(wave, Scatter(seed + 50, 26, 0.85, 2300, 5200, Shard), 0.07, 0.16);
    Add(wave, Scatter(seed + 51, 14, 0.8, 500, 1900, Splinter), 0.1, 0.25);
    return Finish(InRoom(wave, 0.3, 0.6, 0.7), 0.85, 0.1);
}

/// A ball of fire. What carries is the air between 200 and 600 hertz: small speakers have no more below it.
Wave Explosion() {
    Noise noise(31);
    Filter fire, rumble(130, 0.8);
    Wave wave = Render(1.5, [&](double t) {
        // One draw feeds both filters. The fire starts bright and closes towards 120 hertz, while
        // the rumble stays at 130 and swells in more slowly.
        const double air = noise();
        fire.Set(120 + 2200 * Decay(t, 0.5), 0.6);
        return 0.9 * fire.Low(air) * Decay(t, 1.1) * Rise(t, 0.002) +
               0.6 * rumble.Low(air) * Decay(t, 1.6) * Rise(t, 0.05);
    });
    Add(wave, Burst(34, 600, 210, 0.6, 1.1), 0, 2.6);
    Add(wave, Thump(180, 50, 0.07, 0.5), 0, 0.6);
    Add(wave, Burst(32, 4200, 900, 0.7, 0.05), 0, 0.8);
    wave = Pressed(wave, 1.8);
    Add(wave, Scatter(33, 40, 1.1, 400, 2400, Splinter), 0.15, 0.16);
    return Finish(InRoom(wave, 0.25, 0.9, 0.9, 3000), 0.85, 0.25);
}

/// A tank that bursts, and then the car around it: shorter and harder, with sheet that flies off.
Wave SecondExplosion() {
    Wave wave = Burst(35, 900, 260, 0.5, 0.3);
    // The car follows the tank by 0.09 seconds; this burst, the thump and the second crack share
    // that start.
    Add(wave, Burst(36, 520, 170, 0.5, 0.9), 0.09, 1.5);
    Add(wave, Thump(150, 46, 0.06, 0.4), 0.09, 0.45);
    Add(wave, Burst(37, 4200, 1200, 0.7, 0.05), 0, 0.7);
    Add(wave, Burst(38, 2400, 600, 0.6, 0.12), 0.09, 0.5);
    wave = Pressed(wave, 1.7);
    Add(wave, Sheet(290, 0.5, 39), 0.16, 0.12);
    Add(wave, Scatter(40, 30, 0.9, 600, 3000, Shard), 0.2, 0.1);
    return Finish(InRoom(wave, 0.25, 0.8, 0.8, 3000), 0.85, 0.2);
}

/// One breath of a flamethrower; ten of them a second blend into a roar.
Wave Flame() {
    Noise noise(61);
    Filter air(700, 0.7);
    return Finish(Render(0.32, [&](double t) { return air.Low(noise()) * Rise(t, 0.06) * Decay(t, 0.45); }), 0.6, 0.12);
}

/// The hollow plop of a tube.
Wave Grenade() {
    Wave wave = Thump(330, 150, 0.04, 0.2);
    Add(wave, Burst(62, 1100, 400, 1.5, 0.08), 0, 0.5);
    return Finish(InRoom(wave, 0.2), 0.8);
}

/// It lands, and beeps that it is armed.
Wave Mine() {
    Wave wave = Thump(210, 90, 0.02, 0.12);
    Add(wave, Sheet(520, 0.12, 63), 0, 0.2);
    for (const double at : {0.14, 0.24}) Add(wave, Ring({{1760, 1, 0.07}}), at, 0.3);
    return Finish(InRoom(wave, 0.15), 0.7);
}

Wave Ram() {
    Wave wave = Thump(130, 45, 0.04, 0.35);
    Add(wave, Sheet(240, 0.7, 64), 0.002, 0.55);
    return Finish(InRoom(Pressed(wave, 2.2), 0.25), 0.85, 0.1);
}

/// Teeth through sheet metal: each one bites, ever more slowly.
Wave Blades() {
    Wave wave = Sheet(240, 0.4, 65);
    double start = 0;
    for (std::uint32_t tooth = 0; tooth < 20; ++tooth) {
        Add(wave, Burst(200 + tooth, 1700, 800, 0.9, 0.02), start, 1.8);
        Add(wave, Splinter(520 + 30 * (tooth % 3)), start, 0.5);
        // The gap between teeth grows from 14.5 to 23.5 milliseconds. The last of the twenty bites
        // at 0.361 seconds, still within the 0.4 of the sheet.
        start += 0.0145 + 0.0005 * tooth;
    }
    return Finish(InRoom(Pressed(wave, 1.5), 0.18), 0.8);
}

/// Scrap that bounces on the road, heavy enough to be missed.
Wave WeaponDrop() {
    Wave wave;
    double gain = 1;
    // Three landings, ever closer and weaker, with gains of 1, 0.55 and about 0.3. The start also
    // raises the pitch of the sheet, from 330 to 398 and then 442 hertz.
    for (const double start : {0.0, 0.17, 0.28}) {
        Add(wave, Thump(240, 120, 0.02, 0.12), start, 0.9 * gain);
        Add(wave, Sheet(330 + 400 * start, 0.26, 66), start, 0.8 * gain);
        Add(wave, Burst(67, 1900, 700, 0.7, 0.05), start, 0.8 * gain);
        gain *= 0.55;
    }
    return Finish(InRoom(Pressed(wave, 1.6), 0.2), 0.65);
}

/// A toy's pop rather than a rifle's crack: it is heard ten times a second.
Wave Gun() {
    Wave wave = Thump(420, 120, 0.014, 0.09);
    Add(wave, Burst(41, 3600, 1100, 0.7, 0.07), 0, 1.2);
    Add(wave, Burst(42, 900, 300, 0.8, 0.11), 0.003, 0.6);
    return Finish(InRoom(Pressed(wave, 1.9), 0.2, 0.3, 0.28), 0.7);
}

Wave Cannon() {
    Wave wave = Thump(260, 62, 0.035, 0.32);
    Add(wave, Burst(43, 2600, 300, 0.6, 0.24), 0, 1.3);
    return Finish(InRoom(Pressed(wave, 2.3), 0.3, 0.6, 0.6), 0.85, 0.08);
}

Wave Rocket() {
    Noise noise(45);
    Filter jet, low(240, 0.8);
    Wave wave = Render(1.15, [&](double t) {
        const double air = noise(), push = Rise(t, 0.07) * Decay(t, 1.6);
        // Both sweeps meet at 2300 hertz after 0.22 seconds, so the filter does not jump where one
        // hands over to the other.
        jet.Set(t < 0.22 ? Sweep(420, 2300, t / 0.22) : Sweep(2300, 700, (t - 0.22) / 0.9), 1.1);
        return push * (1.5 * jet.Band(air) + 1.6 * low.Low(air));
    });
    Add(wave, Thump(240, 90, 0.03, 0.14), 0, 0.7);
    return Finish(InRoom(Pressed(wave, 1.3), 0.2, 0.6, 0.6), 0.75, 0.3);
}

/// Boards that break: two cracks, and splinters for a while.
Wave Wood() {
    Wave wave = Thump(250, 160, 0.02, 0.07);
    Add(wave, Burst(51, 1700, 520, 0.5, 0.16), 0, 1.6);
    Add(wave, Burst(56, 2300, 800, 0.6, 0.11), 0.055, 1.2);
    Add(wave, Ring({{470, 1, 0.07}, {860, 0.8, 0.05}, {1390, 0.6, 0.035}}), 0, 0.6);
    wave = Pressed(wave, 1.8);
    Add(wave, Scatter(52, 54, 0.6, 420, 1800, Splinter), 0.02, 0.45);
    return Finish(InRoom(wave, 0.2), 0.8, 0.05);
}

Wave Glass() {
    Wave wave = Burst(53, 4200, 2600, 0.8, 0.07);
    Add(wave, Scatter(54, 46, 0.6, 1900, 5600, Shard), 0.004, 0.34);
    // The shards are pressed along with the burst here, so the drive stays low.
    return Finish(InRoom(Pressed(wave, 1.2), 0.25), 0.65, 0.06);
}

/// Current that jumps and hums, for lightning and shocks.
Wave Zap() {
    Noise noise(55);
    Filter arc(2100, 0.8), soft(4800);
    double jump = 0;
    Wave wave = Render(0.5, [&](double t) {
        // Noise is spread evenly from -1 to 1, so about one sample in 133 passes and lights a new
        // spark. The next line lets it fade to half within about 173 samples.
        if (noise() > 0.985) jump = noise(0.4, 1);
        jump *= 0.996;
        const double phase = t * 110 * (1 + 0.4 * Decay(t, 0.2));
        const double hum = Saw(phase - std::floor(phase), 110.0 / Rate);
        // The spark scales both the noise and the hum that go through the arc. The last share of
        // hum goes on when no spark burns.
        return soft.Low(arc.Band(noise() * jump + 0.6 * hum * jump) + 0.25 * hum) * Gate(t, 0.5, 0.002, 0.3);
    });
    return Finish(InRoom(Pressed(wave, 1.6), 0.25), 0.6);
}

}  // namespace

std::vector<Clip> Combat() {
    std::vector<Clip> clips;
    clips.push_back({"crash_small_1", [] { return Channels{Dent()}; }});
    clips.push_back({"crash_small_2", [] { return Channels{Bumper()}; }});
    clips.push_back({"crash_small_3", [] { return Channels{Blow()}; }});
    // The number is captured by value because the recipe runs after the loop has ended. The seeds
    // come to 11 and 12.
    for (const int i : {1, 2})
        clips.push_back({"crash_big_" + std::to_string(i), [i] { return Channels{BigCrash(std::uint32_t(i) + 10)}; }});
    clips.push_back({"explosion", [] { return Channels{Explosion()}; }});
    clips.push_back({"explosion_2", [] { return Channels{SecondExplosion()}; }});
    clips.push_back({"gun", [] { return Channels{Gun()}; }});
    clips.push_back({"cannon", [] { return Channels{Cannon()}; }});
    clips.push_back({"rocket", [] { return Channels{Rocket()}; }});
    clips.push_back({"flame", [] { return Channels{Flame()}; }});
    clips.push_back({"grenade", [] { return Channels{Grenade()}; }});
    clips.push_back({"mine", [] { return Channels{Mine()}; }});
    clips.push_back({"ram", [] { return Channels{Ram()}; }});
    // Blades makes this clip; Saw is the oscillator that Zap uses.
    clips.push_back({"saw", [] { return Channels{Blades()}; }});
    clips.push_back({"weapon_drop", [] { return Channels{WeaponDrop()}; }});
    clips.push_back({"smash_wood", [] { return Channels{Wood()}; }});
    clips.push_back({"smash_glass", [] { return Channels{Glass()}; }});
    clips.push_back({"zap", [] { return Channels{Zap()}; }});
    return clips;
}

}  // namespace Synthesis
