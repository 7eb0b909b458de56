/*
 * Fills a table of 55 numbers from a seed, then makes each new number from the difference of two
 * entries and stores it back.
 */
#include "scoring/missions/SubtractiveRandom.h"

#include <cstdlib>
#include <limits>

namespace Vrumble {
namespace {

constexpr std::int32_t Limit = std::numeric_limits<std::int32_t>::max();

/// Between two numbers that aren't negative.
std::int32_t Subtract(std::int32_t from, std::int32_t value) {
    const std::int32_t difference = from - value;
    return difference < 0 ? difference + Limit : difference;
}

}  // namespace

SubtractiveRandom::SubtractiveRandom(std::int32_t seed) {
    // A seed of at most 161803398 in size keeps this from going negative, as Subtract requires.
    std::int32_t last = 161803398 - std::abs(seed);
    std::int32_t next = 1;
    state[55] = last;
    for (int i = 1; i < 55; ++i) {
        // 21 and 55 share no factor, so the steps reach each place from 1 to 54 once; 55 is
        // already filled.
        std::int32_t& place = state[21 * i % 55];
        place = next;
        next = Subtract(last, next);
        last = place;
    }
    for (int round = 0; round < 4; ++round)
        for (int i = 1; i <= 55; ++i) state[i] = Subtract(state[i], state[1 + (i + 30) % 55]);
}

std::int32_t SubtractiveRandom::Next() {
    const auto advance = [](int& index) { index = index == 55 ? 1 : index + 1; };
    advance(first);
    advance(second);
    std::int32_t result = state[first] - state[second];
    // Keeps the result below Limit, so that Next(count) stays below count.
    if (result == Limit) --result;
    if (result < 0) result += Limit;
    return state[first] = result;
}

std::int32_t SubtractiveRandom::Next(std::int32_t count) {
    return std::int32_t(Next() * (1.0 / Limit) * count);
}

}  // namespace Vrumble
