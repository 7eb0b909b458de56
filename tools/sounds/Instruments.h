#pragma once

#include <string_view>

#include "Wave.h"

namespace Synthesis {

/// "A4" is 440, "Bb3" and "F#5" are what they say.
double Hertz(std::string_view note);

// Each plays one note: how high, how long it is held, and how hard, from 0 to 1.
using Instrument = Wave (*)(double hertz, double seconds, double force);

Wave ElectricPiano(double hertz, double seconds, double force);
Wave Marimba(double hertz, double seconds, double force);
Wave Vibraphone(double hertz, double seconds, double force);
Wave Bell(double hertz, double seconds, double force);
Wave Guitar(double hertz, double seconds, double force);
Wave MutedGuitar(double hertz, double seconds, double force);
Wave Bass(double hertz, double seconds, double force);
Wave Organ(double hertz, double seconds, double force);
Wave Brass(double hertz, double seconds, double force);
Wave Whistle(double hertz, double seconds, double force);

// Drums have no pitch to choose.
Wave Kick();
Wave Snare();
Wave Rim();
Wave Clap();
Wave ClosedHat();
Wave OpenHat();
Wave Shaker();
Wave Tambourine();
Wave Cowbell();
Wave Conga(double hertz);
Wave Cymbal();

}  // namespace Synthesis
