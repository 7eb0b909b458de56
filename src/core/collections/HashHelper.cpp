/*
 * Counts the keys that would land in a bucket already taken, for a table whose size is a prime no
 * smaller than the number of keys. ReportCollisions takes that size from GetPrime, which searches
 * a table first and tries odd numbers with IsPrime only past the table's end. No state is kept
 * between calls, and the results go to the console.
 */
#include "core/collections/HashHelper.h"

#include <algorithm>
#include <unordered_set>

#include "engine/base/Error.h"
#include "engine/platform/Console.h"

namespace Vrumble::HashHelper {
namespace {

// Must stay in ascending order, because GetPrime searches it by halves.
constexpr int primes[] = {
    3,      7,       11,      17,      23,      29,      37,      47,      59,      71,      89,      107,
    131,    163,     197,     239,     293,     353,     431,     521,     631,     761,     919,     1103,
    1327,   1597,    1931,    2333,    2801,    3371,    4049,    4861,    5839,    7013,    8419,    10103,
    12143,  14591,   17519,   21023,   25229,   30293,   36353,   43627,   52361,   62851,   75431,   90523,
    108631, 130363,  156437,  187751,  225307,  270371,  324449,  389357,  467237,  560689,  672827,  807403,
    968897, 1162687, 1395263, 1674319, 2009191, 2411033, 2893249, 3471899, 4166287, 4999559, 5999471, 7199369};

}  // namespace

bool IsPrime(int candidate) {
    if (candidate < 2 || candidate % 2 == 0) return candidate == 2;
    // Dividing the candidate, rather than squaring the divisor, can't overflow for large numbers.
    for (int divisor = 3; divisor <= candidate / divisor; divisor += 2)
        if (candidate % divisor == 0) return false;
    return true;
}

int GetPrime(int min) {
    if (min < 0) throw ArgumentError("Arg_HTCapacityOverflow");
    // The first listed prime that isn't below the minimum: 8 gives 11, and 11 gives 11 itself.
    if (const int* listed = std::ranges::lower_bound(primes, min); listed != std::end(primes)) return *listed;
    int candidate = min | 1;
    while (!IsPrime(candidate) || (candidate - 1) % 101 == 0) candidate += 2;
    return candidate;
}

void ReportCollisions(std::span<const KeyHash> keys) {
    // No keys still give a capacity of 3, so the remainder below never divides by zero.
    const int capacity = GetPrime(int(keys.size()));
    Console::Log(Format("[hh]: prime capacity {0} (original count is {1})", capacity, keys.size()));
    std::unordered_set<std::size_t> taken;
    int collisions = 0;
    for (const auto& [key, hash] : keys) {
        const std::size_t index = hash % capacity;
        // The first key in a bucket is no collision, so three keys sharing one count as two.
        if (taken.insert(index).second) continue;
        ++collisions;
        Console::Log(Format("[hh] key collision: key {0}, hash {1}, index {2}", key, hash, index));
    }
    Console::Log(Format("[hh] total collisions: {0}", collisions));
}

}  // namespace Vrumble::HashHelper
