#pragma once

#include <array>
#include <vector>

#include "Wave.h"

namespace Synthesis {

/// The reflections of a room, without the sound itself: eight delay lines that feed each other.
class Room {
public:
    /// `size` stretches the delays, 1 is a hall of 15 m. `decay` is the time until 60 dB less are left. What returns
    /// loses its highs above `damping` hertz.
    Room(double size, double decay, double damping);

    struct Sides {
        double left = 0;
        double right = 0;
    };
    Sides operator()(double left, double right);

private:
    struct Line {
        std::vector<double> samples;
        std::size_t place = 0;
        double feedback = 0;
        double damped = 0;
    };
    std::array<Line, 8> lines;
    double smoothing;
};

/// A one-shot with a little of a room around it, in one channel.
Wave InRoom(const Wave& dry, double share, double size = 0.35, double decay = 0.45, double damping = 4500);

}  // namespace Synthesis
