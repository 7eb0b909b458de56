/*
 * Writes out three band pieces as text and offers them as clips. Each piece sets up a Song, walks
 * through its bars to play the bass lines and chords of a harmony table, lays tunes and drum
 * patterns over them at given bars, and ends with Finish, which returns the mix. Bars count from
 * 0, and only these numbers tie the tunes, drums and harmonies of a section together, so moving
 * one means moving the others. A string of notes must fill whole bars of 16 steps, or Play throws.
 */
#include "Library.h"
#include "Song.h"

namespace Synthesis {
namespace {

/// A chord, and the bass line that leads from it to the next one.
struct Harmony {
    // Notes joined by + and without a length, because Comp puts this text in place of each # of a
    // rhythm, where the length follows.
    const char* chord;
    // Notes for exactly one bar. The last one often lies a half step from the next root, such as
    // F#2 before G2.
    const char* bass;
};

/// A Sunday in the garage: swinging, warm, in no hurry.
Channels Menu() {
    // At 100 beats per minute a step lasts 0.15 s, so 32 bars take 76.8 s. The swing delays each
    // odd step by 0.22 of a step, 0.033 s.
    Song song(100, 32, 0.22);
    const Seat keys{0.18, -0.25, 0.2, 0, 0.55}, marimba{0.62, 0.2, 0.25, 0.16, 0.75},
        whistle{0.17, 0.05, 0.35, 0.2, 0.7};
    const Seat vibes{0.28, -0.3, 0.3, 0.1, 0.7}, guitar{0.60, 0.55, 0.12, 0, 0.8}, bass{0.50, 0, 0.02, 0, 0.6, 0.85};

    const Harmony verse[] = {
        {"A3+C4+D4+G4", "F2:4 -:2 F2:2 C2:3 -:1 E2:2 -:2"},      // F 6/9
        {"F3+A3+C4+E4", "D2:4 -:2 D2:2 A2:3 -:1 F#2:2 -:2"},     // D minor 9
        {"F3+A3+Bb3+D4", "G2:4 -:2 G2:2 D2:3 -:1 B1:2 -:2"},     // G minor 9
        {"E3+A3+Bb3+D4", "C2:4 -:2 C2:2 G2:3 -:1 G#2:2 -:2"},    // C 13
        {"G3+A3+C4+E4", "A2:4 -:2 A2:2 E2:3 -:1 Eb2:2 -:2"},     // A minor 7
        {"F3+A3+C4+E4", "D2:4 -:2 D2:2 A2:3 -:1 F#2:2 -:2"},     // D minor 9
        {"F3+A3+Bb3+D4", "G2:4 -:2 G2:2 D2:3 -:1 B1:2 -:2"},     // G minor 9
        {"E3+G3+Bb3+D4", "C2:4 -:2 C2:2 G2:2 A2:2 Bb2:2 E2:2"},  // C 9
    };
    const Harmony bridge[] = {
        {"A3+C4+D4+F4", "Bb1:4 -:2 Bb1:2 F2:3 -:1 C2:2 -:2"},      // B flat major 9
        {"G3+Bb3+Db4+F4", "Bb1:4 -:2 Bb1:2 Db2:3 -:1 Bb1:2 -:2"},  // B flat minor 6
        {"G3+A3+C4+E4", "A1:4 -:2 A1:2 E2:3 -:1 C#2:2 -:2"},       // A minor 7
        {"F#3+A3+C4+Eb4", "D2:4 -:2 D2:2 A2:3 -:1 F#2:2 -:2"},     // D 7 flat 9
        {"F3+A3+Bb3+D4", "G2:4 -:2 G2:2 D2:3 -:1 B1:2 -:2"},       // G minor 9
        {"E3+A3+Bb3+D4", "C2:4 -:2 C2:2 G2:3 -:1 E2:2 -:2"},       // C 13
        {"G3+A3+C4+D4", "F2:4 -:2 F2:2 C2:3 -:1 F2:2 -:2"},        // F 6/9
        {"E3+G3+Bb3+D4", "C2:4 -:2 C2:2 G2:2 A2:2 Bb2:2 E2:2"},    // C 9
    };
    for (int bar = 0; bar < 32; ++bar) {
        // Bars 16 to 23 take the bridge, the others the verse: bar 19 is bridge[3], and bar 24
        // starts again at verse[0].
        const Harmony& now = bar / 8 == 2 ? bridge[bar % 8] : verse[bar % 8];
        song.Play(Bass, bass, bar, now.bass);
        // Both rhythms strike at steps 0 and 6; the third stroke comes at step 9 in odd bars and
        // at step 10 in even ones.
        song.Comp(ElectricPiano, keys, bar, now.chord, bar % 2 ? "#:2 -:4 #:2 -:1 #:3 -:4" : "#:4 -:2 #:2 -:2 #:5 -:1");
        if (bar >= 8) song.Comp(MutedGuitar, guitar, bar, now.chord, "-:4 #:1 -:2 #:1 -:4 #:1 -:3");
    }

    // Each row is one bar and needs the blank at its end. Without the first one, "C5:4A4:6" would
    // be read as C5 with 4 steps, the A4 would be lost, and the 122 steps left would make Play
    // throw.
    const char* theme =
        "-:2 C5:2 D5:2 F5:4 D5:2 C5:4 "
        "A4:6 -:2 C5:2 A4:2 G4:4 "
        "-:2 Bb4:2 C5:2 D5:4 F5:2 D5:4 "
        "E5:6 -:2 D5:2 C5:2 -:4 "
        "-:2 C5:2 D5:2 E5:4 G5:2 E5:4 "
        "F5:4 E5:2 D5:2 C5:2 A4:4 -:2 "
        "-:2 Bb4:2 A4:2 Bb4:2 D5:4 C5:4 "
        "C5:4 -:2 G4:2 Bb4:2 A4:2 G4:4";
    const char* answer =
        "-:2 C5:2 D5:2 F5:4 D5:2 C5:4 "
        "A4:4 -:2 A4:2 C5:2 D5:2 F5:4 "
        "D5:6 C5:2 Bb4:2 A4:2 Bb4:4 "
        "-:4 E4:2 G4:2 Bb4:2 D5:2 C5:4 "
        "C5:3 C5:3 A4:2 G4:2 A4:2 C5:4 "
        "D5:3 D5:3 C5:2 A4:2 C5:2 D5:4 "
        "F5:3 F5:3 D5:2 C5:2 D5:2 F5:4 "
        "E5:4 C5:4 -:8";
    const char* bridgeTune =
        "D6:8 F6:4 A6:4 "
        "G6:8 F6:4 Db6:4 "
        "E6:8 C6:4 E6:4 "
        "F#6:4 Eb6:4 C6:4 A5:4 "
        "Bb5:6 D6:2 F6:8 "
        "E6:6 D6:2 A5:4 C6:4 "
        "A5:12 -:4 "
        "-:4 G5:2 A5:2 Bb5:2 C6:2 D6:2 E6:2";
    const char* farewell =
        "A5:3 G5:3 F5:2 -:8 "
        "-:4 D5:2 E5:2 F5:3 E5:3 C5:2 "
        "D5:3 C5:3 Bb4:2 -:8 "
        "-:4 Bb4:2 C5:2 D5:3 C5:3 A4:2 "
        "E5:3 D5:3 C5:2 -:2 C5:2 E5:2 G5:2 "
        "A5:6 F5:2 D5:4 -:4 "
        "-:2 D5:2 F5:2 G5:2 Bb5:4 G5:4 "
        "A5:2 G5:2 E5:2 C5:2 -:8";
    song.Play(Marimba, marimba, 0, theme);
    song.Play(Marimba, marimba, 8, answer);
    song.Play(Whistle, whistle, 16, bridgeTune);
    // Half the frequency is an octave down, so the vibraphone can share the whistle's text without
    // a second copy of it.
    const auto octaveBelow = [](double hertz, double seconds, double force) {
        return Vibraphone(hertz / 2, seconds, force);
    };
    song.Play(octaveBelow, {0.34, 0.1, 0.25, 0.1, 0.7}, 16, bridgeTune);
    song.Play(Vibraphone, {0.42, -0.1, 0.3, 0.12, 0.75}, 24, farewell);
    // A guitar shares the tune, which takes the wood's edge off.
    const Seat second{0.42, -0.15, 0.2, 0.1, 0.8};
    song.Play(Guitar, second, 0, theme);
    song.Play(Guitar, second, 8, answer);
    // Small remarks in the gaps of the tune.
    song.Play(Vibraphone, vibes, 9, "-:12 E5:2 C5:2");
    song.Play(Vibraphone, vibes, 11, "A5:2 G5:2 -:12");
    song.Play(Vibraphone, vibes, 15, "-:8 Bb5:2 G5:2 E5:2 D5:2");
    song.Play(Vibraphone, vibes, 17, "-:8 Bb4:2 Db5:2 F5:4 -:8 A4:2 C5:2 G5:4");
    // Moves while the bridge tune holds its A5 for 12 steps.
    song.Play(Vibraphone, vibes, 22, "-:4 C5:2 D5:2 G5:2 A5:2 C6:4");
    // The farewell is silent from step 8 of this bar, and the marimba steps in at 10. Bars 26 and
    // 31 have rests of the same kind.
    song.Play(Marimba, marimba, 24, "-:10 C5:2 D5:2 F5:2");
    song.Play(Marimba, marimba, 26, "-:10 Bb4:2 D5:2 F5:2");
    song.Play(Marimba, marimba, 31, "-:8 G4:2 Bb4:2 C5:2 E5:2");

    const Seat kick{0.62, 0, 0.02}, rim{0.42, 0.1, 0.25}, snare{0.36, 0.1, 0.2}, shaker{0.50, 0.4, 0.08},
        hat{0.75, -0.35, 0.05};
    const Seat conga{0.55, -0.5, 0.2};
    // The 32 signs span two bars. The end bar is not played, which leaves bar 31 to the closing
    // pattern further down.
    song.Beat(Kick(), kick, 0, 31, "X.....x.x..o....X.....x.x......o");
    song.Beat(Shaker(), shaker, 0, 32, "xoxoXoxoxoxoXoxo");
    song.Beat(Rim(), rim, 0, 16, "....X.......X..o....X..o....X...");
    song.Beat(Snare(), snare, 16, 31, "....X..o.o..X.......X..o....X..o");
    song.Beat(ClosedHat(), hat, 8, 31, "x.xox.x.x.xox.xo");
    song.Beat(OpenHat(), {0.16, -0.35, 0.1}, 16, 31, "..............x.................");
    song.Beat(Conga(196), conga, 8, 32, "......x.......xx......x...o...x.");
    song.Beat(Conga(262), conga, 8, 32, "..x.......x.......x.......x.x...");
    song.Beat(Kick(), kick, 31, 32, "X.....x.X.......");
    song.Beat(Snare(), snare, 31, 32, "....X.......XoxX");
    // The louder side is scaled to this power before the levelling. The other two pieces ask for
    // 0.17, so the menu is a little quieter.
    return song.Finish(0.16);
}

/// Toy cops and robbers on the beach road: a boogie bass, a twanging guitar, horns on the corners.
Channels Ride() {
    // A swing of 0 leaves the odd steps on the grid. A step lasts about 0.109 s and the 40 bars
    // about 69.6 s.
    Song song(138, 40, 0);
    const Harmony a{"G3+C#4+E4", "A1:2 C#2:2 E2:2 F#2:2 G2:2 F#2:2 E2:2 C#2:2"};
    const Harmony d{"F#3+C4+D4", "D2:2 F#2:2 A2:2 B2:2 C3:2 B2:2 A2:2 F#2:2"};
    const Harmony f{"F3+A3+C4", "F2:2 F2:2 A2:2 C3:2 D3:2 C3:2 A2:2 F#2:2"};
    const Harmony g{"G3+B3+D4", "G2:2 G2:2 B2:2 D3:2 E3:2 D3:2 B2:2 G#2:2"};
    const Harmony e{"G#3+B3+D4", "E2:2 E2:2 G#2:2 B2:2 D3:2 B2:2 G#2:2 B2:2"};
    // One entry for each of the 40 bars, eight to a row, so bar / 8 is the section. The third and
    // the fifth row are alike, which lets the horns' tune return over the same chords.
    const Harmony* const bars[] = {
        &a, &a, &a, &a, &d, &d, &a, &a,  // tune
        &a, &a, &a, &a, &d, &d, &a, &e,  // tune with answers
        &f, &g, &a, &a, &f, &g, &e, &e,  // horns
        &a, &a, &a, &a, &d, &d, &a, &e,  // organ and guitar in turns
        &f, &g, &a, &a, &f, &g, &e, &e,  // the horns' tune on the guitar
    };

    const Seat bass{0.42, 0, 0.02, 0, 0.75, 0.8}, organ{0.30, -0.45, 0.15, 0, 0.6}, solo{0.48, -0.3, 0.25, 0.12, 0.8};
    const Seat guitar{1.1, 0.2, 0.3, 0.14, 0.85}, low{1.1, 0.3, 0.3, 0.1, 0.9}, chop{0.75, 0.6, 0.1, 0, 0.8};
    const Seat brass{0.32, 0.05, 0.28, 0, 0.85, 0.85}, harmony{0.22, -0.2, 0.28, 0, 0.8, 0.85};
    for (int bar = 0; bar < 40; ++bar) {
        const Harmony& now = *bars[bar];
        // In bars 24 to 31 the organ's chords thin out to steps 0 and 6, which makes room for the
        // solos. Elsewhere they fall between the beats, at steps 2, 6, 10 and 14.
        const bool isBreak = bar / 8 == 3;
        song.Play(Bass, bass, bar, now.bass);
        song.Comp(Organ, organ, bar, now.chord, isBreak ? "#:1 -:5 #:1 -:9" : "-:2 #:1 -:3 #:1 -:3 #:1 -:3 #:1 -:1");
        // Strikes at steps 4, 6 and 12, together with the snare's pattern in taps.
        if (bar >= 8) song.Comp(MutedGuitar, chop, bar, now.chord, "-:4 #:1 -:1 #:1 -:5 #:1 -:3");
    }

    // Seven bars, to which each call adds an eighth: one ends on A4, the other on B4. The blank at
    // the very end keeps the added note apart from the last G4.
    const std::string tune =
        "A4:2 -:1 A4:1 C5:2 C#5:2 E5:4 C#5:4 "
        "F#5:2 E5:2 C#5:2 A4:2 B4:4 A4:4 "
        "A4:2 -:1 A4:1 C5:2 C#5:2 E5:2 F#5:2 G5:4 "
        "F#5:2 E5:2 C#5:2 E5:2 A4:6 -:2 "
        "D5:2 -:1 D5:1 F5:2 F#5:2 A5:4 F#5:4 "
        "G5:2 F#5:2 D5:2 C5:2 D5:6 -:2 "
        "E5:2 C#5:2 A4:2 C#5:2 B4:2 A4:2 G4:4 ";
    song.Play(Guitar, guitar, 0, tune + "A4:6 -:10");
    song.Play(Guitar, guitar, 8, tune + "B4:6 -:10");  // open, over E
    // Horns answer where the guitar breathes.
    song.Play(Brass, harmony, 11, "-:10 E4+A4+C#5:1 -:1 E4+A4+C#5:2 -:2");
    song.Play(Brass, harmony, 13, "-:10 F#4+A4+C5:1 -:1 F#4+A4+D5:2 -:2");
    // The guitar's B4 ends after 6 steps, just where these chords begin.
    song.Play(Brass, harmony, 15, "-:6 G#4+B4+D5:2 G#4+B4+D5:1 -:1 G#4+B4+E5:4 -:2");

    const char* corner =
        "C5:6 A4:2 C5:4 F5:4 "
        "D5:6 B4:2 D5:4 G5:4 "
        "E5:6 C#5:2 E5:4 A5:4 "
        "G5:4 E5:4 C#5:6 -:2 "
        "A5:6 G5:2 F5:4 C5:4 "
        "B5:6 A5:2 G5:4 D5:4 "
        "G#5:4 B5:4 G#5:4 E5:4 "
        "G#5:2 -:2 E5:2 -:2 E5:1 -:1 E5:1 -:1 E5:3 -:1";
    // Has the same lengths as the corner, note for note, at a lower pitch. A change of rhythm in
    // one belongs in the other too.
    const char* below =
        "A4:6 F4:2 A4:4 C5:4 "
        "B4:6 G4:2 B4:4 D5:4 "
        "C#5:6 A4:2 C#5:4 E5:4 "
        "E5:4 C#5:4 A4:6 -:2 "
        "F5:6 E5:2 C5:4 A4:4 "
        "G5:6 F5:2 D5:4 B4:4 "
        "E5:4 G#5:4 E5:4 B4:4 "
        "E5:2 -:2 B4:2 -:2 B4:1 -:1 B4:1 -:1 G#4:3 -:1";
    song.Play(Brass, brass, 16, corner);
    song.Play(Brass, harmony, 16, below);
    song.Play(Guitar, guitar, 32, corner);
    song.Play(Whistle, {0.22, -0.15, 0.35, 0.12, 0.7}, 32, below);
    // Stops before bar 39, where the tune's own repeated notes and the drum fill have the end to
    // themselves.
    for (int bar = 32; bar < 39; ++bar) song.Comp(Brass, harmony, bar, bars[bar]->chord, "-:6 #:1 -:5 #:1 -:1 #:1 -:1");
    // Organ and guitar take turns of two bars each: organ at 24 and 28, guitar at 26 and 30. The
    // organ's second turn falls on the two bars of d.
    song.Play(Organ, solo, 24, "E5:2 -:2 E5:1 G5:1 E5:2 C#5:2 A4:2 -:4 E5:2 F#5:2 G5:2 F#5:2 E5:4 -:4");
    song.Play(Guitar, low, 26, "-:2 A3:2 C4:2 C#4:2 E4:2 G4:2 F#4:2 E4:2 C#4:2 A3:2 -:4 A3:4 -:4");
    song.Play(Organ, solo, 28, "A5:2 -:2 A5:1 C6:1 A5:2 F#5:2 D5:2 -:4 C5:2 D5:2 F#5:2 A5:2 C6:4 -:4");
    song.Play(Guitar, low, 30, "-:2 E4:2 G4:2 A4:2 C5:2 C#5:2 E5:2 G5:2 E5:1 E5:1 E5:2 D5:2 B4:2 G#4:2 E4:2 -:4");

    const Seat kick{0.66, 0, 0.02}, snare{0.40, 0.05, 0.22}, hat{0.55, -0.35, 0.05}, tambourine{0.36, 0.45, 0.12};
    const char* surf = "X.......X.x.....";
    const char* taps = "....X.x.....X...";
    // The gaps are meant: bars 15, 23 and 39 get fills, and 24 to 31 are the break with its own
    // drums. Only the first pair names its type, which the other braces then take on.
    for (const auto& [first, end] : {std::pair{0, 15}, {16, 23}, {32, 39}}) {
        song.Beat(Kick(), kick, first, end, surf);
        song.Beat(Snare(), snare, first, end, taps);
    }
    song.Beat(ClosedHat(), hat, 0, 24, "x.o.x.o.x.o.x.o.");
    song.Beat(ClosedHat(), hat, 32, 40, "x.o.x.o.x.o.x.o.");
    song.Beat(Tambourine(), tambourine, 8, 40, "o.x.o.x.o.x.o.x.");
    song.Beat(Clap(), {0.4, -0.1, 0.25}, 32, 39, "....X.......X...");
    // The break: hands on skins, and a cow.
    song.Beat(Kick(), kick, 24, 31, "X.....x.X.......");
    song.Beat(Conga(175), {0.7, -0.4, 0.2}, 24, 32, "x..x..x...x..x..");
    song.Beat(Conga(247), {0.6, -0.5, 0.2}, 24, 32, "....x...x.o.x.xx");
    song.Beat(Cowbell(), {0.42, 0.35, 0.15}, 24, 32, "x...x...x...x.x.");
    song.Beat(Clap(), {0.4, 0.1, 0.25}, 24, 31, "....x.......x...");
    // Fills, and a cymbal where something new begins.
    for (const int bar : {15, 23, 31, 39}) {
        // The longer patterns above end just before these bars; running them on would double the
        // kick and snare here.
        song.Beat(Kick(), kick, bar, bar + 1, "X.......X.......");
        song.Beat(Snare(), snare, bar, bar + 1, "....X.x.xoxxXxXX");
    }
    // Each of these bars follows a fill, bar 0 by way of bar 39 when the piece starts over.
    for (const int bar : {0, 16, 32}) song.Beat(Cymbal(), {0.16, -0.2, 0.2}, bar, bar + 1, "X...............");
    return song.Finish(0.17);
}

/// A getaway after dark: a sneaking bass, a cool vibraphone, and a chase when the horns come in. It leads back to its
/// own start as well as to that of the other ride's tune, whose scale it shares: what rings in a ride fits both.
Channels Night() {
    // A step lasts about 0.121 s, the 36 bars about 69.7 s, and odd steps come about 0.019 s late.
    Song song(124, 36, 0.16);
    // A bass line for each, and the chord over it.
    const Harmony minor{"A3+C#4+E4", "F#2:3 F#2:1 -:2 E2:2 F#2:2 -:2 A2:2 B2:2"};
    // The same as minor for 10 steps, then down by half steps from C#3 to B2 instead of a rest and
    // a climb.
    const Harmony stairs{"A3+C#4+E4", "F#2:3 F#2:1 -:2 E2:2 F#2:2 C#3:2 C3:2 B2:2"};
    const Harmony fourth{"A3+D4+F#4", "B2:3 B2:1 -:2 A2:2 B2:2 -:2 D3:2 C#3:2"};
    const Harmony down{"A3+D4+F#4", "B2:3 B2:1 -:2 A2:2 B2:2 A2:2 G#2:2 E2:2"};
    const Harmony sixth{"F#3+A3+C4", "D2:3 D2:1 -:2 C2:2 D2:2 F#2:2 A2:2 D2:2"};
    const Harmony fifth{"F3+B3+C#4", "C#2:3 C#2:1 -:2 B1:2 C#2:2 F2:2 G#2:2 F2:2"};
    // Stands in the last bar only, where the theme's first round has fifth. E with G#, B and D
    // pulls towards A, on which Ride begins, and the chord over this piece's own first bar is A,
    // C# and E as well.
    const Harmony home{"G#3+B3+D4", "E2:3 E2:1 -:2 D2:2 E2:2 G#2:2 B2:2 G#2:2"};
    // The same roof, seen from above: long steps of three, three and two.
    const Harmony skyD{"F#3+A3+C#4", "D2:6 D2:4 A2:2 D3:4"};
    const Harmony skyE{"G#3+B3+C#4", "E2:6 E2:4 B2:2 E3:4"};
    const Harmony skyC{"G#3+B3+E4", "C#2:6 C#2:4 G#2:2 C#3:4"};
    const Harmony skyF{"A3+C#4+E4", "F#2:6 F#2:4 E2:2 C#2:4"};
    const Harmony skyB{"A3+D4+F#4", "B1:6 B1:4 F#2:2 B2:4"};
    // The rows have 12, 8, 4 and 12 bars, so the sections start at bars 0, 12, 20 and 24. First
    // and last row differ only in their final bar, which is why one theme fits both.
    const Harmony* const bars[] = {
        &minor, &stairs, &minor, &stairs, &fourth, &down, &minor, &stairs, &sixth, &fifth, &minor, &fifth,  // theme
        &skyD,  &skyE,   &skyC,  &skyF,   &skyB,   &skyC, &skyD,  &fifth,                                   // roofs
        &minor, &stairs, &minor, &fifth,                                                                    // hiding
        &minor, &stairs, &minor, &stairs, &fourth, &down, &minor, &stairs, &sixth, &fifth, &minor, &home,   // chase
    };

    const Seat bass{0.46, 0, 0.02, 0, 0.7, 0.8}, keys{0.20, -0.4, 0.15, 0, 0.55}, chop{0.5, 0.55, 0.1, 0, 0.8};
    const Seat vibes{0.6, -0.1, 0.3, 0.14, 0.8}, guitar{1.05, 0.2, 0.25, 0.12, 0.85}, low{0.85, 0.3, 0.3, 0.1, 0.9};
    const Seat brass{0.32, 0.05, 0.28, 0, 0.85, 0.85}, stabs{0.22, -0.25, 0.28, 0, 0.85, 0.8};
    const Seat whistle{0.28, 0.1, 0.35, 0.15, 0.7}, marimba{0.55, -0.35, 0.25, 0.12, 0.85};
    for (int bar = 0; bar < 36; ++bar) {
        const Harmony& now = *bars[bar];
        const bool isSky = bar >= 12 && bar < 20;
        song.Play(Bass, bass, bar, now.bass);
        // Over the roofs the chords fall on steps 0, 6 and 12, where the bass has long notes too;
        // its note at step 10 leads into the last of them.
        song.Comp(ElectricPiano, keys, bar, now.chord, isSky ? "#:6 #:6 #:4" : "-:4 #:1 -:5 #:2 -:4");
        // Keeps to steps 3, 7, 11 and 14. The first three are odd and therefore swing, the last is
        // even and doesn't.
        if (bar >= 4 && !isSky) song.Comp(MutedGuitar, chop, bar, now.chord, "-:3 #:1 -:3 #:1 -:3 #:1 -:2 #:1 -:1");
    }

    // Twelve bars. The closing G#4 belongs to the chord of fifth as well as to that of home, so it
    // suits both endings, and the 12 silent steps after it leave space for an answer.
    const char* theme =
        "-:2 C#5:2 E5:2 F#5:4 E5:2 C#5:4 "
        "B4:2 C5:2 B4:2 A4:2 F#4:6 -:2 "
        "-:2 C#5:2 E5:2 F#5:4 A5:2 F#5:4 "
        "E5:2 C#5:2 B4:2 C#5:2 -:8 "
        "-:2 D5:2 F#5:2 B5:4 A5:2 F#5:4 "
        "E5:2 F5:2 E5:2 D5:2 B4:6 -:2 "
        "-:2 C#5:2 E5:2 F#5:4 E5:2 C#5:4 "
        "B4:2 C5:2 B4:2 A4:2 F#4:6 -:2 "
        "A5:3 F#5:3 D5:2 C5:4 D5:4 "
        "G#5:3 F5:3 C#5:2 B4:4 C#5:4 "
        "F#5:2 E5:2 C#5:2 A4:2 B4:4 C#5:4 "
        "G#4:4 -:12";
    song.Play(Vibraphone, vibes, 0, theme);
    song.Play(Guitar, {0.45, 0.15, 0.2, 0.1, 0.75}, 0, theme);
    // The others look round the corner where it rests.
    song.Play(Guitar, low, 3, "-:8 F#3:2 A3:2 B3:2 C#4:2");
    // Starts as the theme's last note ends, and walks down through C#, B, G# and F, the notes of
    // fifth.
    song.Play(Guitar, low, 11, "-:4 C#4:2 B3:2 G#3:2 F3:2 C#3:4");

    const char* roofs =
        "A5:10 F#5:2 C#5:4 "
        "B5:10 G#5:2 E5:4 "
        "G#5:6 E5:6 C#5:4 "
        "F#5:4 E5:2 C#5:2 A4:8 "
        "D5:6 F#5:6 A5:4 "
        "G#5:6 B5:6 E5:4 "
        "F#5:6 A5:6 C#6:4 "
        "B5:4 G#5:4 F5:4 C#5:4";
    song.Play(Whistle, whistle, 12, roofs);
    song.Play(Vibraphone, {0.42, -0.2, 0.3, 0.12, 0.7}, 12, roofs);
    for (int bar = 16; bar < 19; ++bar) song.Comp(Brass, stabs, bar, bars[bar]->chord, "#:6 #:6 #:4");
    // Written out because this bar drops the threes: its chords land on the four beats, at steps
    // 0, 4, 8 and 12, and lead out of the section.
    song.Play(Brass, stabs, 19, "F4+B4:4 F4+B4:4 G#4+C#5:2 -:2 G#4+C#5:1 -:3");

    song.Play(Marimba, marimba, 20, "C#5:2 -:2 C#5:1 E5:1 C#5:2 B4:2 A4:2 -:4");
    song.Play(Guitar, low, 21, "-:2 F#3:2 A3:2 B3:2 C4:2 B3:2 A3:2 F#3:2");
    song.Play(Marimba, marimba, 22, "F#5:2 -:2 F#5:1 A5:1 F#5:2 E5:2 C#5:2 -:4");
    // Climbs the notes of fifth up to C#5, with which the theme sets in after the bar line.
    song.Play(Guitar, low, 23, "-:2 G#3:2 B3:2 C#4:2 F4:2 G#4:2 B4:2 C#5:2");

    song.Play(Brass, brass, 24, theme);
    song.Play(Guitar, guitar, 24, theme);
    for (const int bar : {25, 31}) song.Play(Brass, stabs, bar, "-:10 E4+A4+C#5:1 -:1 E4+A4+C#5:2 -:2");
    song.Play(Brass, stabs, 29, "-:10 F#4+A4+D5:1 -:1 F#4+A4+D5:2 -:2");
    song.Play(Vibraphone, vibes, 27, "-:8 F#5:2 A5:2 F#5:2 E5:2");
    // The chords go with the theme's first three notes in these bars, which also last 3, 3 and 2
    // steps, and then leave it alone.
    for (const int bar : {32, 33}) song.Comp(Brass, stabs, bar, bars[bar]->chord, "#:3 #:3 #:2 -:8");
    song.Play(Brass, stabs, 35, "-:4 G#4+B4+D5:2 G#4+B4+D5:1 -:1 G#4+B4+E5:4 -:4");

    const Seat kick{0.66, 0, 0.02}, snare{0.38, 0.05, 0.22}, rim{0.45, 0.1, 0.25}, hat{0.65, -0.35, 0.05};
    const Seat shaker{0.5, 0.4, 0.08}, conga{0.7, -0.45, 0.2};
    // The strokes at steps 0 and 3 of each bar meet the first two bass notes, which last 3 and 1
    // steps in all lines outside the roofs.
    const char* sneak = "X..x....x.x.....X..x......x...o.";
    song.Beat(Kick(), kick, 0, 11, sneak);
    song.Beat(Rim(), rim, 0, 11, "....X.......X..o....X..o....X...");
    song.Beat(ClosedHat(), hat, 0, 12, "x.xox.xox.xox.xo");
    song.Beat(Kick(), kick, 12, 19, "X.....x...x.....");
    // One stroke in the middle of the bar, instead of those at steps 4 and 12 elsewhere, makes the
    // roofs seem half as fast.
    song.Beat(Snare(), snare, 12, 19, "........X.......");
    song.Beat(Shaker(), shaker, 12, 24, "xoxoXoxoxoxoXoxo");
    song.Beat(Kick(), kick, 20, 23, "X.......X.......");
    song.Beat(Conga(185), conga, 20, 24, "x..x..x...x..x..");
    song.Beat(Conga(247), conga, 20, 24, "....x...x.o.x.xx");
    song.Beat(Cowbell(), {0.3, 0.35, 0.15}, 20, 24, "x.....x.....x...");
    song.Beat(Kick(), kick, 24, 35, sneak);
    song.Beat(Snare(), snare, 24, 35, "....X..o.o..X..o");
    song.Beat(Clap(), {0.4, -0.1, 0.25}, 24, 35, "....X.......X...");
    song.Beat(ClosedHat(), hat, 24, 36, "x.xox.xox.xox.xo");
    song.Beat(OpenHat(), {0.2, -0.35, 0.1}, 24, 35, "..............x.................");
    song.Beat(Tambourine(), {0.42, 0.45, 0.12}, 24, 36, "o.x.o.x.o.x.o.x.");
    // The last bar of each section; the kick and snare above stop one bar short of it. Hats and
    // shaker play on through the fills.
    for (const int bar : {11, 19, 23, 35}) {
        song.Beat(Kick(), kick, bar, bar + 1, "X.......X.......");
        song.Beat(Snare(), snare, bar, bar + 1, "....X..oxooxXoxX");
    }
    for (const int bar : {12, 24}) song.Beat(Cymbal(), {0.16, -0.2, 0.2}, bar, bar + 1, "X...............");
    return song.Finish(0.17);
}

}  // namespace

// The functions are handed over without being called, so a piece is rendered only when its make
// runs.
std::vector<Clip> Music() {
    return {{"Music/menu", Menu, 0.3f}, {"Music/ride", Ride, 0.3f}, {"Music/night", Night, 0.3f}};
}

}  // namespace Synthesis
