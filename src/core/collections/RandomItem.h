#pragma once

#include <cstddef>
#include <cstdint>
#include <ranges>
#include <utility>

#include "core/Vrumble.h"
#include "engine/base/Error.h"
#include "engine/math/Random.h"

namespace Vrumble {

/// Lists and arrays: what has a count and takes an index.
template <class List>
concept IndexedList = std::ranges::random_access_range<List> && std::ranges::sized_range<List>;

namespace Detail {

/// The first match from that index on, going round once; null when there is none.
template <IndexedList List, class Predicate>
auto* FindFrom(List& list, std::size_t start, Predicate&& predicate) {
    const std::size_t count = std::ranges::size(list);
    for (std::size_t i = 0; i < count; ++i) {
        auto& item = list[(start + i) % count];
        if (predicate(item)) return &item;
    }
    return static_cast<decltype(&list[0])>(nullptr);
}

template <class Item>
Item& RequireItem(Item* item) {
    if (!item) throw ArgumentError("list doesn't contains match item");
    return *item;
}

}  // namespace Detail

/// Chooses any item, each with the same chance. Raises IndexError when there are none.
template <IndexedList List>
auto& GetRandomItem(List& list) {
    if (std::ranges::empty(list)) throw IndexError("there is no item to choose from");
    return list[Random::Shared().Below(int(std::ranges::size(list)))];
}

/// The first match from a random place on. Raises ArgumentError when nothing matches.
template <IndexedList List, class Predicate>
auto& GetRandomItem(List& list, Predicate&& predicate) {
    const int start = std::ranges::empty(list) ? 0 : Random::Shared().Below(int(std::ranges::size(list)));
    return Detail::RequireItem(Detail::FindFrom(list, start, predicate));
}

/// Picks a random matching item; false, and an empty item, when nothing matches.
template <IndexedList List, class Predicate>
bool TryGetRandomItem(const List& list, std::ranges::range_value_t<List>& item, Predicate&& predicate) {
    const int start = std::ranges::empty(list) ? 0 : Random::Shared().Below(int(std::ranges::size(list)));
    const auto* found = Detail::FindFrom(list, start, predicate);
    item = found ? *found : std::ranges::range_value_t<List>();
    return found != nullptr;
}

/// Picks a matching item; equal seeds pick equal items.
template <IndexedList List, class Predicate>
auto& GetRandomItem_WithSeed(List& list, Predicate&& predicate, std::uint64_t seed) {
    const int start = std::ranges::empty(list) ? 0 : Random(seed).Below(int(std::ranges::size(list)));
    return Detail::RequireItem(Detail::FindFrom(list, start, predicate));
}

template <IndexedList List>
void Shuffle(List& list) {
    using std::swap;
    const int count = int(std::ranges::size(list));
    for (int i = 0; i < count; ++i) swap(list[i], list[Random::Shared().Below(count)]);
}

}  // namespace Vrumble
