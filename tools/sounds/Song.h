#pragma once

#include <string>
#include <string_view>

#include "Filter.h"
#include "Instruments.h"
#include "VorbisWriter.h"
#include "Wave.h"

namespace Synthesis {

/// Where a player stands, and how he plays.
struct Seat {
    double gain = 1;
    double pan = 0;        ///< -1 is left, 1 is right
    double room = 0.15;    ///< share that goes to the walls
    double echo = 0;       ///< share that comes back from the other side, three sixteenths later
    double force = 0.75;   ///< 0 to 1
    double length = 0.95;  ///< share of a note's time that it is held
};

/// Music that goes round: what still rings at the end is heard at the start. Bars of sixteen steps, counted from 0.
class Song {
public:
    /// `swing` delays every second step by that share of it.
    Song(double beatsPerMinute, int bars, double swing);

    /// Notes as "C5:2 -:4 A3+C4+E4:10": what to play together and for how many steps; "-" is a rest. They have to fill
    /// whole bars.
    void Play(Instrument instrument, const Seat& seat, int bar, std::string_view notes);
    /// Accompaniment: `rhythm` has a "#" wherever the chord sounds.
    void Comp(Instrument instrument, const Seat& seat, int bar, std::string_view chord, std::string_view rhythm);
    /// A sign for each step: "X" loud, "x" normal, "o" hardly there.
    void Beat(const Wave& drum, const Seat& seat, int firstBar, int endBar, std::string_view pattern);

    /// The mix, a little compressed, as loud as that power.
    Channels Finish(double power) const;

private:
    double Moment(int step) const;
    void Add(const Wave& wave, const Seat& seat, double moment, double gain);

    double stepSeconds;
    double swing;
    Wave dry[2], room[2];
    Noise hand{7};  ///< nobody plays like a clock
};

}  // namespace Synthesis
