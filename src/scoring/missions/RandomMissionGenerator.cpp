/*
 * Builds an endless mission from its number alone: the number picks a prime, the prime seeds a
 * random row, and the row picks one quest from each pool. The same number and settings thus give
 * the same mission again, so nothing drawn has to be saved.
 */
#include "scoring/missions/RandomMissionGenerator.h"

#include <cstdio>
#include <iterator>

#include "engine/base/FirstUse.h"
#include "scoring/missions/SubtractiveRandom.h"

namespace Vrumble {
namespace {

// The order and the values both decide which quests a number gets; a change here would give
// players another mission in mid-progress.
constexpr std::int32_t primes[] = {
    3,      7,       11,      17,      23,      29,      37,      47,      59,      71,      89,      107,
    131,    163,     197,     239,     293,     353,     431,     521,     631,     761,     919,     1103,
    1327,   1597,    1931,    2333,    2801,    3371,    4049,    4861,    5839,    7013,    8419,    10103,
    12143,  14591,   17519,   21023,   25229,   30293,   36353,   43627,   52361,   62851,   75431,   90523,
    108631, 130363,  156437,  187751,  225307,  270371,  324449,  389357,  467237,  560689,  672827,  807403,
    968897, 1162687, 1395263, 1674319, 2009191, 2411033, 2893249, 3471899, 4166287, 4999559, 5999471, 7199369};
static_assert(std::size(primes) == 72);

class DefaultGenerator final : public RandomMissionGenerator {
public:
    MissionInfo GetMissionInfo(int number, const RandomMissionSettings& settings) const override {
        MissionInfo info;
        char name[24];
        std::snprintf(name, sizeof name, "Random #%03d", number);
        info.name = name;
        info.IsRandom = true;

        SubtractiveRandom random = NumberToRandomPrime(number);
        for (const auto* pool : {&settings.slot1Quests, &settings.slot2Quests, &settings.slot3Quests}) {
            // An empty pool still uses up a draw, so filling or emptying one slot doesn't shift
            // the quests of the slots after it.
            const std::int32_t index = random.Next(std::int32_t(pool->size()));  // also draws for an empty pool
            if (!pool->empty()) info.quests.push_back((*pool)[index]);
        }
        // Rewards go round by number, without a draw: with 5 rewards, mission 7 gets the one at
        // index 2.
        if (!settings.rewards.empty()) info.reward = settings.rewards[number % settings.rewards.size()];
        return info;
    }

private:
    static SubtractiveRandom NumberToRandomPrime(int number) {
        // Seeds repeat after 72 numbers, so mission 72 draws like mission 0. The number mustn't be
        // negative; MissionSettings clamps it to 0.
        return SubtractiveRandom(primes[number % std::size(primes)]);
    }
};

}  // namespace

const RandomMissionGenerator& RandomMissionGenerator::Default() {
    static FirstUse<const DefaultGenerator> generator;
    return generator;
}

}  // namespace Vrumble
