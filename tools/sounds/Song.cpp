/*
 * Gathers the notes and drum hits of a piece in two pairs of buffers, one heard directly and one
 * feeding the room, and mixes them into two channels whose end leads into their start. Play, Comp
 * and Beat all arrive at Add, with time counted in steps of a sixteenth. Finish only reads the
 * buffers, so it comes after them.
 */
#include "Song.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

#include "Room.h"

namespace Synthesis {
namespace {

constexpr int StepsPerBar = 16;

/// Cuts the next part off the front.
std::string_view Next(std::string_view& text, char separator) {
    // Without a separator the whole rest is the part, and the min empties the text, which ends the
    // loops in Play.
    const std::string_view part = text.substr(0, text.find(separator));
    text.remove_prefix(std::min(part.size() + 1, text.size()));
    return part;
}

}  // namespace

// A step is a quarter of a beat, hence 60 / 4 = 15.
Song::Song(double beatsPerMinute, int bars, double swing) : stepSeconds(15 / beatsPerMinute), swing(swing) {
    for (Wave* bus : {&dry[0], &dry[1], &room[0], &room[1]})
        bus->resize(static_cast<std::size_t>(Samples(stepSeconds * StepsPerBar * bars)));
}

double Song::Moment(int step) const {
    return stepSeconds * (step + (step % 2 ? swing : 0));
}

void Song::Add(const Wave& wave, const Seat& seat, double moment, double gain) {
    const auto place = [&](double seconds, double pan, double share) {
        // Cosine and sine keep the power of both sides together the same: a pan of -1 is left
        // alone, 0 gives each side 0.71, 1 is right alone.
        const double sides[] = {std::cos((pan + 1) * Pi / 4), std::sin((pan + 1) * Pi / 4)};
        for (int side : {0, 1}) {
            AddAround(dry[side], wave, Samples(seconds), gain * share * sides[side]);
            AddAround(room[side], wave, Samples(seconds), gain * share * sides[side] * seat.room);
        }
    };
    place(moment, seat.pan, 1);
    if (seat.echo <= 0) return;
    // The echoes change sides: a pan of 0.2 is answered at -0.5, then at 0.5. An echo of 0.1 gives
    // them 0.1 and 0.01 of the gain.
    place(moment + 3 * stepSeconds, -seat.pan - 0.3, seat.echo);
    place(moment + 6 * stepSeconds, seat.pan + 0.3, seat.echo * seat.echo);
}

void Song::Play(Instrument instrument, const Seat& seat, int bar, std::string_view notes) {
    int step = bar * StepsPerBar;
    while (!notes.empty()) {
        std::string_view token = Next(notes, ' ');
        if (token.empty()) continue;
        std::string_view together = Next(token, ':');
        int steps = 0;
        std::from_chars(token.data(), token.data() + token.size(), steps);
        if (steps <= 0) throw std::invalid_argument("a note without length: " + std::string(together));
        const double moment = Moment(step) + hand(0, 0.006);
        const double force = std::clamp(seat.force * (step % 4 == 0 ? 1.08 : 0.95) + hand(-0.06, 0.06), 0.0, 1.0);
        // The notes of a chord start 4 ms apart in the order written. A rest skips this loop and
        // only moves the step on.
        for (double strum = 0; together != "-" && !together.empty(); strum += 0.004)
            Add(instrument(Hertz(Next(together, '+')), steps * stepSeconds * seat.length, force), seat, moment + strum,
                seat.gain);
        step += steps;
    }
    if (step % StepsPerBar != 0)
        throw std::invalid_argument("the notes from bar " + std::to_string(bar) + " on don't fill whole bars");
}

void Song::Comp(Instrument instrument, const Seat& seat, int bar, std::string_view chord, std::string_view rhythm) {
    std::string notes;
    for (const char sign : rhythm) sign == '#' ? notes += chord : notes += sign;
    Play(instrument, seat, bar, notes);
}

void Song::Beat(const Wave& drum, const Seat& seat, int firstBar, int endBar, std::string_view pattern) {
    for (int step = firstBar * StepsPerBar; step < endBar * StepsPerBar; ++step) {
        // Counts from firstBar, so a pattern of 32 signs starts with its first half wherever it is
        // placed.
        const char sign = pattern[std::size_t(step - firstBar * StepsPerBar) % pattern.size()];
        const double loudness = sign == 'X' ? 1 : sign == 'x' ? 0.7 : sign == 'o' ? 0.28 : 0;
        if (loudness > 0) Add(drum, seat, Moment(step) + hand(0, 0.003), seat.gain * loudness * hand(0.88, 1));
    }
}

Channels Song::Finish(double power) const {
    Room walls(0.8, 1.1, 4200);
    Filter ground[2] = {Filter(32), Filter(32)};
    Channels mix(2, Wave(dry[0].size()));
    for (int round : {0, 1}) {  // the second time round, the walls still ring from the first
        (void)round;
        for (std::size_t i = 0; i < dry[0].size(); ++i) {
            const Room::Sides echo = walls(room[0][i], room[1][i]);
            mix[0][i] = static_cast<float>(ground[0].High(dry[0][i] + echo.left));
            mix[1][i] = static_cast<float>(ground[1].High(dry[1][i] + echo.right));
        }
    }
    const double loudest = std::max(Power(mix[0]), Power(mix[1]));
    for (Wave& side : mix)
        for (float& value : side) value = static_cast<float>(value * power / loudest);

    // Loud moments give way a little, which holds the band together; what still stands out is rounded off.
    double level = 0;
    // The first round changes no sample; it only brings level to where the end of the piece leaves
    // it, so the gain doesn't jump when the piece starts over.
    for (int round : {0, 1}) {
        for (std::size_t i = 0; i < mix[0].size(); ++i) {
            const double loudness = std::max(std::abs(mix[0][i]), std::abs(mix[1][i]));
            level += (loudness > level ? 0.004 : 0.00012) * (loudness - level);
            if (round == 0) continue;
            // Up to the wanted power the gain is 1.15; at three times as much it is 1.15 / 2 =
            // 0.575.
            const double gain = 1.15 / (1 + 0.5 * std::max(level / power - 1, 0.0));
            for (Wave& side : mix) side[i] = static_cast<float>(0.9 * Soften(side[i] * gain / 0.9));
        }
    }
    return mix;
}

}  // namespace Synthesis
