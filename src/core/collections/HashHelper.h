#pragma once

#include <functional>
#include <ranges>
#include <span>
#include <string>
#include <type_traits>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/Format.h"

/// Shows developers how evenly keys spread over the buckets of a hash table.
namespace Vrumble::HashHelper {

bool IsPrime(int candidate);
/// A prime that isn't below `min` and leaves room to grow. Raises ArgumentError for a negative number.
int GetPrime(int min);

struct KeyHash {
    std::string key;
    std::size_t hash = 0;
};
void ReportCollisions(std::span<const KeyHash> keys);

/// Tells the console which keys would share a bucket with an earlier one.
template <std::ranges::input_range Objects, class KeySelector>
void ValidateDataForDictionary(const Objects& objects, KeySelector keySelector) {
    std::vector<KeyHash> keys;
    for (const auto& object : objects) {
        const auto& key = std::invoke(keySelector, object);
        keys.push_back({Format("{0}", key), std::hash<std::remove_cvref_t<decltype(key)>>()(key)});
    }
    ReportCollisions(keys);
}

}  // namespace Vrumble::HashHelper
