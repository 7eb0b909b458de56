/*
 * Runs sound through feedback delays that keep their echoes from call to call, so samples must
 * come in order of time. InRoom sends one sound through a new room, lengthens it for the tail and
 * adds the echoes on top.
 */
#include "Room.h"

namespace Synthesis {

Room::Room(double size, double decay, double damping) : smoothing(1 - std::exp(-2 * Pi * damping / Rate)) {
    constexpr double lengths[] = {0.0297, 0.0371, 0.0411, 0.0437, 0.0533, 0.0591, 0.0671, 0.0739};  // seconds
    for (std::size_t i = 0; i < lines.size(); ++i) {
        lines[i].samples.resize(static_cast<std::size_t>(Samples(lengths[i] * size)) | 1);
        // The factor depends on the line's own length, so that short and long lines fade together.
        lines[i].feedback = Decay(double(lines[i].samples.size()) / Rate, decay);
    }
}

Room::Sides Room::operator()(double left, double right) {
    std::array<double, 8> heard;
    double sum = 0;
    for (std::size_t i = 0; i < lines.size(); ++i) {
        Line& line = lines[i];
        line.damped += smoothing * (line.samples[line.place] - line.damped);
        heard[i] = line.damped * line.feedback;
        sum += heard[i];
    }
    // Each line gets its own share of all others: no energy is lost or gained, and the echoes soon grow dense.
    for (std::size_t i = 0; i < lines.size(); ++i) {
        Line& line = lines[i];
        // A lone 1 in heard comes back as 0.75 in its own line and -0.25 in the seven others:
        // 0.5625 + 7 * 0.0625 = 1.
        line.samples[line.place] = heard[i] - sum / 4 + (i % 2 == 0 ? left : right);
        if (++line.place == line.samples.size()) line.place = 0;
    }
    return {0.35 * (heard[0] - heard[2] + heard[4] - heard[6]), 0.35 * (heard[1] - heard[3] + heard[5] - heard[7])};
}

Wave InRoom(const Wave& dry, double share, double size, double decay, double damping) {
    Room room(size, decay, damping);
    Wave wave = dry;
    wave.resize(dry.size() + static_cast<std::size_t>(Samples(decay * 0.7)));
    for (float& value : wave) {
        const Room::Sides echo = room(value, value);
        value += static_cast<float>(share * (echo.left + echo.right));
    }
    return wave;
}

}  // namespace Synthesis
