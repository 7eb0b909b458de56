/*
 * Draws numbers, points and colours from a single 64-bit state that Next() advances. A seed
 * therefore repeats its values only if the same calls follow in the same order.
 */
#include "engine/math/Random.h"

#include <random>

namespace Engine {

Random::Random(std::uint64_t seed) {
    // Neighbouring seeds must not give similar first values.
    Next();
    state += seed;
    Next();
}

Random& Random::Shared() {
    static Random shared(std::random_device{}());
    return shared;
}

std::uint32_t Random::Next() {
    // PCG XSH-RR
    const std::uint64_t old = state;
    state = old * 6364136223846793005 + 1442695040888963407;
    const auto shifted = static_cast<std::uint32_t>((old >> 18 ^ old) >> 27);
    const auto turn = static_cast<std::uint32_t>(old >> 59);
    // Rotates to the right. For a turn of 5 the mask makes 27 of -5; for 0 both shifts are by 0.
    return shifted >> turn | shifted << (-turn & 31);
}

int Random::Integer(int first, int end) {
    const std::int64_t count = std::int64_t(end) - first;
    const std::uint64_t size = count < 0 ? -count : count;
    // Scales 32 random bits to 0 up to size - 1. Integer(5, 2) has a size of 3 and gives 5, 4 or
    // 3.
    const auto steps = static_cast<std::int64_t>(Next() * size >> 32);
    return static_cast<int>(count < 0 ? first - steps : first + steps);
}

float Random::Real(float first, float last) {
    // As many steps as a float tells apart between 0 and 1, both included.
    const double part = (Next() >> 8) / double(0xFFFFFF);
    return static_cast<float>(first + part * (double(last) - first));
}

Vector3 Random::InUnitBall() {
    for (;;) {
        const Vector3 point{Real(-1, 1), Real(-1, 1), Real(-1, 1)};
        // Drawing anew keeps the points evenly spread, but uses a varying number of draws.
        if (point.SquaredLength() <= 1) return point;
    }
}

Color Random::AnyColor() {
    const float hue = Real(0, 1), saturation = Real(0, 1), brightness = Real(0, 1);
    return Color::FromHsv(hue, saturation, brightness);
}

}  // namespace Engine
