/*
 * Makes the sounds of menus, rewards and results out of wooden knocks, small clicks, moving air
 * and notes from the instruments. Helpers such as Knocks, Notes and Together place sounds in time,
 * and Close gives a mix a little room and its final peak. Some clips skip Close, to stay dry or to
 * use a larger room. Interface lists each clip name with a function that makes the sound, so
 * nothing is computed until that function is called.
 */
#include <initializer_list>
#include <string>

#include "Filter.h"
#include "Instruments.h"
#include "Library.h"
#include "Room.h"
#include "Struck.h"

namespace Synthesis {
namespace {

constexpr double RoomShare = 0.16;

// The peak is set last, so the gains inside a mix matter only against each other.
Wave Close(const Wave& wave, double peak = 0.6) {
    return Finish(InRoom(wave, RoomShare, 0.3, 0.3), peak);
}

/// Wood on wood, a toy block that is set down.
Wave Knock(double hertz, double seconds = 0.045) {
    Wave wave = Ring({{hertz, 1, seconds * 1.6}, {hertz * 2.4, 0.35, seconds}, {hertz * 4.3, 0.12, seconds * 0.6}});
    Add(wave, Burst(121, hertz * 5, hertz * 3, 0.8, 0.01), 0, 0.3);
    return wave;
}

// Each pair is a start in seconds and a pitch in hertz.
Wave Knocks(std::initializer_list<std::pair<double, double>> knocks) {
    Wave wave;
    for (const auto& [seconds, hertz] : knocks) Add(wave, Knock(hertz), seconds);
    return Close(wave);
}

Wave Ratchet() {
    Wave wave = Ring({{2350, 0.7, 0.018}, {3900, 0.3, 0.012}, {880, 0.5, 0.03}});
    Add(wave, Ring({{2100, 0.5, 0.014}, {790, 0.4, 0.025}}), 0.014, 0.7);
    return Close(wave, 0.5);
}

Wave Whoosh(double from, double to, double seconds, double peak) {
    Noise noise(122);
    Filter air, soft(5200);
    return Finish(Render(seconds,
                         [&](double t) {
                             const double share = t / seconds;
                             air.Set(Sweep(from, to, share), 1.3);
                             // Starts at zero and falls back to it, so neither end clicks. The
                             // power of 0.7 pulls the top forward to about 37 percent of the time,
                             // which is 0.12 seconds in a whoosh of 0.32.
                             const double swell = std::sin(Pi * std::pow(share, 0.7));
                             return soft.Low(air.Band(noise())) * swell * swell;
                         }),
                  peak, 0.04);
}

/// One instrument's notes, each that many seconds after the last.
Wave Notes(Instrument instrument, std::initializer_list<const char*> notes, double gap, double held,
           double force = 0.7) {
    Wave wave;
    double start = 0;
    for (const char* note : notes) {
        Add(wave, instrument(Hertz(note), held, force), start);
        // The gap is independent of how long a note is held, so notes may overlap, and a gap of 0
        // makes the chord of Together. A name that Hertz does not know throws when the clip is
        // made, not when the list is built.
        start += gap;
    }
    return wave;
}

Wave Together(Instrument instrument, std::initializer_list<const char*> notes, double held, double force = 0.7) {
    return Notes(instrument, notes, 0, held, force);
}

/// The drawer springs open, the bell rings.
Wave Till() {
    // The ratchet comes with a room already on it and gets a second one from the Close below.
    Wave wave = Ratchet();
    Add(wave, Knock(240, 0.08), 0.05, 0.6);
    Add(wave, Notes(Bell, {"E6", "B6"}, 0.07, 0.9), 0.09, 0.5);
    return Close(wave, 0.65);
}

Wave Wrench() {
    Wave wave;
    // Nine clicks whose gain climbs from 0.55 to 0.95. The last starts at 0.288 seconds, and the
    // bell waits until 0.38.
    for (int i = 0; i < 9; ++i) {
        Add(wave, Ring({{310, 0.8, 0.03}, {1240, 0.4, 0.02}, {2210, 0.2, 0.015}}), 0.036 * i, 0.55 + 0.05 * i);
        Add(wave, Burst(std::uint32_t(130 + i), 1900, 1200, 0.9, 0.02), 0.036 * i, 0.35);
    }
    Add(wave, Notes(Bell, {"G6", "C7"}, 0.08, 0.8), 0.38, 0.45);
    return Close(wave, 0.65);
}

Wave Coin() {
    return Close(Notes(Bell, {"B5", "E6"}, 0.075, 0.55, 0.5), 0.55);
}

Wave Pickup() {
    Wave wave = Notes(Marimba, {"A4", "E5", "A5"}, 0.055, 0.3, 0.9);
    // A whoosh is already finished at its own peak, so the 0.2 is its level in this mix.
    Add(wave, Whoosh(900, 3800, 0.25, 0.2));
    return Close(wave, 0.6);
}

/// One soft note on a breath of air.
Wave Notice() {
    Wave wave = Whoosh(700, 2600, 0.26, 0.2);
    Add(wave, Vibraphone(Hertz("E5"), 0.2, 0.6), 0.06, 0.8);
    return Close(wave, 0.3);
}

Wave Repair() {
    Wave wave;
    Add(wave, Ratchet(), 0, 0.6);
    Add(wave, Ratchet(), 0.09, 0.7);
    Add(wave, Notes(Marimba, {"F5", "A5"}, 0.09, 0.3, 0.9), 0.18, 0.8);
    return Close(wave, 0.6);
}

Wave PowerUp() {
    Wave wave = Notes(Vibraphone, {"A4", "C#5", "E5", "G#5", "B5", "E6"}, 0.048, 0.3, 0.8);
    // The horns enter just after the last note of the run, which starts at 5 * 0.048 = 0.24.
    Add(wave, Together(Brass, {"A3", "E4", "C#5"}, 0.3, 0.8), 0.26, 0.7);
    Add(wave, Whoosh(500, 4200, 0.45, 0.25));
    return Close(wave, 0.7);
}

Wave TwoHorns(const char* first, const char* second) {
    // The first note sounds alone, then returns together with the second after 0.13 seconds.
    Wave wave = Together(Brass, {first}, 0.09, 0.9);
    Add(wave, Together(Brass, {first, second}, 0.2, 0.9), 0.13);
    return Close(wave, 0.6);
}

/// One turn of a siren, for a new star of the hunt.
Wave Whoop() {
    double phase = 0;
    Filter cone(1400, 0.9);
    return Close(Render(0.62,
                        [&](double t) {
                            // The phase is summed because the pitch keeps climbing, from 480 hertz
                            // towards 1350.
                            phase += Sweep(480, 1350, Rise(t, 0.5)) / Rate;
                            const double tone = std::sin(2 * Pi * phase) + 0.35 * std::sin(6 * Pi * phase);
                            return (0.6 * tone + cone.Band(Soften(1.5 * tone))) * Gate(t, 0.62, 0.02, 0.14);
                        }),
                 0.38);
}

Wave BoxLands() {
    Wave wave = Thump(150, 72, 0.02, 0.2);
    Add(wave, Knock(210, 0.1), 0, 0.8);
    // The bounce: higher, shorter and weaker.
    Add(wave, Knock(260, 0.06), 0.11, 0.35);
    return Close(wave, 0.7);
}

Wave BoxOpens(std::uint32_t seed) {
    // This thump goes up, from 320 to 620 hertz, where that of the landing box falls.
    Wave wave = Thump(320, 620, 0.02, 0.07);
    Add(wave, Burst(seed, 1300, 3400, 0.8, 0.12), 0, 0.8);
    Add(wave, Scatter(seed, 12, 0.4, 500, 1800, [](double hertz) { return Knock(hertz, 0.025); }), 0.05, 0.35);
    return Close(wave, 0.65);
}

/// Horns in thirds, and a bell on top.
Wave NewCar() {
    Wave wave;
    const double start[] = {0, 0.14, 0.28, 0.42};
    const char* chords[][3] = {{"C4", "E4", "G4"}, {"C4", "E4", "G4"}, {"D4", "G4", "B4"}, {"E4", "G4", "C5"}};
    // Three short chords and a held one, which comes in with the cymbal at 0.42.
    for (int i = 0; i < 4; ++i)
        for (const char* note : chords[i]) Add(wave, Brass(Hertz(note), i < 3 ? 0.1 : 0.75, 0.9), start[i], 0.8);
    Add(wave, Cymbal(), 0.42, 0.12);
    Add(wave, Notes(Bell, {"G5", "C6", "E6"}, 0.06, 0.9, 0.5), 0.46, 0.25);
    return Finish(InRoom(wave, 0.25, 0.6, 0.8), 0.75, 0.15);
}

/// A cadence that arrives: brass over a drum fill, marimba running up.
Wave Win() {
    Wave wave;
    const auto chord = [&](double start, double held, std::initializer_list<const char*> notes) {
        Add(wave, Together(Brass, notes, held, 0.85), start, 0.75);
    };
    chord(0.00, 0.16, {"F3", "A3", "C4", "F4"});
    chord(0.24, 0.16, {"G3", "Bb3", "D4", "G4"});
    chord(0.48, 0.16, {"A3", "C4", "E4", "A4"});
    chord(0.84, 1.3, {"F3", "C4", "F4", "A4", "C5"});
    // The eighth note starts at 0.84 + 7 * 0.06 = 1.26, well inside the held chord.
    Add(wave, Notes(Marimba, {"C5", "D5", "F5", "G5", "A5", "C6", "D6", "F6"}, 0.06, 0.3, 0.8), 0.84, 0.6);
    Add(wave, Bass(Hertz("F2"), 1.1, 0.8), 0.84, 0.7);
    for (const double start : {0.0, 0.24, 0.48, 0.84}) Add(wave, Kick(), start, 0.6);
    // The fill bridges the gap before the last chord, each stroke a little louder than the one
    // before, from 0.4 to about 0.45.
    for (const double start : {0.60, 0.66, 0.72, 0.78}) Add(wave, Snare(), start, 0.25 + start * 0.25);
    Add(wave, Cymbal(), 0.84, 0.16);
    return Finish(InRoom(wave, 0.25, 0.7, 0.9), 0.8, 0.3);
}

/// Slips down by half steps and sits on the ground. Not a punishment.
Wave Fail() {
    Wave wave;
    const char* lead[] = {"C5", "B4", "Bb4", "A4"};
    const char* below[] = {"Eb4", "D4", "Db4", "C4"};
    // The steps fall at 0, 0.3, 0.6 and 0.9 seconds. Bass and kick below have 0.9 written out to
    // meet the last one, so they must move along if the 0.3 changes.
    for (int i = 0; i < 4; ++i) {
        const double held = i < 3 ? 0.2 : 0.9;
        Add(wave, Brass(Hertz(lead[i]), held, 0.55), 0.3 * i, 0.7);
        Add(wave, Brass(Hertz(below[i]), held, 0.5), 0.3 * i, 0.6);
    }
    Add(wave, Bass(Hertz("F2"), 0.8, 0.6), 0.9, 0.7);
    Add(wave, Kick(), 0.9, 0.6);
    Add(wave, Notes(Marimba, {"F4", "C4"}, 0.16, 0.3, 0.6), 1.3, 0.5);
    return Finish(InRoom(wave, 0.25, 0.7, 0.9), 0.7, 0.3);
}

}  // namespace

std::vector<Clip> Interface() {
    // Takes a plain function as well as a lambda and keeps a copy, since the clips outlive this
    // call. The one wave it makes becomes the only channel.
    const auto mono = [](auto make) { return [make] { return Channels{make()}; }; };
    return {
        {"tap", mono([] {
             return Knocks({{0, 720}});
         })},
        {"back", mono([] {
             return Knocks({{0, 480}});
         })},
        {"toggle_on", mono([] {
             // Rises for on; toggle_off plays the same two pitches the other way round.
             return Knocks({{0, 560}, {0.055, 840}});
         })},
        {"toggle_off", mono([] {
             return Knocks({{0, 840}, {0.055, 560}});
         })},
        {"tab", mono(Ratchet)},
        {"settings", mono(Ratchet)},
        {"locked", mono([] {
             return Knocks({{0, 190}, {0.1, 170}});
         })},
        {"tap_auto_select", mono([] {
             return Knocks({{0, 640}, {0.04, 960}});
         })},
        {"tick", mono([] {
             // No room here or in count, which keeps both short and dry.
             return Finish(Ring({{1900, 0.8, 0.045}, {950, 0.7, 0.06}}), 0.75, 0.005);
         })},
        {"count", mono([] {
             return Finish(Ring({{1250, 0.8, 0.022}, {2500, 0.2, 0.01}}), 0.3, 0.005);
         })},
        {"purchase", mono(Till)},
        {"upgrade", mono(Wrench)},
        {"points", mono([] { return Close(Bell(Hertz("A5"), 0.4, 0.4), 0.5); })},
        {"coin", mono(Coin)},
        {"pickup", mono(Pickup)},
        {"repair", mono(Repair)},
        {"powerup", mono(PowerUp)},
        {"combo", mono([] { return TwoHorns("E4", "A4"); })},
        {"star", mono(Whoop)},
        {"notice", mono(Notice)},
        {"whoosh_in", mono([] { return Whoosh(450, 2400, 0.32, 0.4); })},
        {"whoosh_out", mono([] { return Whoosh(2400, 450, 0.3, 0.4); })},
        {"tasks_progress", mono([] {
             return Close(Notes(Marimba, {"G5", "B5", "D6"}, 0.11, 0.3, 0.9));
         })},
        {"box_land", mono(BoxLands)},
        {"box_open_1", mono([] { return BoxOpens(141); })},
        {"box_open_2", mono([] { return BoxOpens(142); })},
        {"new_car", mono(NewCar)},
        {"win", mono(Win)},
        {"fail", mono(Fail)},
    };
}

}  // namespace Synthesis
