#pragma once

#include <algorithm>
#include <array>
#include <cstddef>
#include <queue>
#include <ranges>
#include <string>
#include <utility>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/Error.h"

namespace Vrumble {

/// The index brought into the collection from either end: -1 is the last. An empty collection leaves it as it is.
template <std::ranges::sized_range Collection>
int LoopIndex(const Collection& collection, int index) {
    const int count = int(std::ranges::size(collection));
    if (count == 0) return index;
    const int remainder = index % count;
    return remainder < 0 ? remainder + count : remainder;
}

/// The place of the first item that matches, or -1.
template <std::ranges::forward_range List, std::predicate<std::ranges::range_reference_t<const List>> Predicate>
int IndexOf(const List& list, Predicate predicate) {
    const auto found = std::ranges::find_if(list, std::ref(predicate));
    return found == std::ranges::end(list) ? -1 : int(std::ranges::distance(std::ranges::begin(list), found));
}

template <std::ranges::input_range List, class T>
bool Contains(const List& list, const T& element) {
    return std::ranges::find(list, element) != std::ranges::end(list);
}

template <std::ranges::range List>
bool IsEmpty(const List& list) {
    return std::ranges::empty(list);
}

/// A new list with every item converted.
template <std::ranges::input_range List, class Converter>
auto Convert(const List& list, Converter&& converter) {
    std::vector<std::remove_cvref_t<std::invoke_result_t<Converter, std::ranges::range_reference_t<const List>>>>
        result;
    for (auto&& item : list) result.push_back(converter(item));
    return result;
}

/// Converts into the first places of a list that is long enough.
template <std::ranges::input_range List, class Target, class Converter>
void CopyTo(const List& list, std::vector<Target>& target, Converter&& converter) {
    std::size_t index = 0;
    for (auto&& item : list) target.at(index++) = converter(item);
}

/// A copy with the element in between, or at its end.
template <class T>
std::vector<T> Insert(std::vector<T> list, T element, std::size_t index) {
    if (index > list.size())
        throw OutOfRangeError(
            "index", "Invalid index " + std::to_string(index) + " (array length " + std::to_string(list.size()) + ")");
    list.insert(list.begin() + index, std::move(element));
    return list;
}
template <class T>
std::vector<T> Insert(std::vector<T> list, std::type_identity_t<T> element) {
    list.push_back(std::move(element));
    return list;
}

template <class T>
void Add(std::queue<T>& queue, std::type_identity_t<T> item) {
    queue.push(std::move(item));
}

/// The value under the key, or the default of its type.
template <class Map>
typename Map::mapped_type GetValueOrDefault(const Map& map, const typename Map::key_type& key) {
    const auto found = map.find(key);
    return found == map.end() ? typename Map::mapped_type() : found->second;
}

/// Converts the value under the key; without one, `convertedValue` becomes the default and the answer is false.
template <class Map, class T, class Conversion>
bool TryGetValue(const Map& map, const typename Map::key_type& key, T& convertedValue, Conversion&& conversion,
                 std::type_identity_t<T> defaultValue = {}) {
    const auto found = map.find(key);
    const bool exists = found != map.end();
    convertedValue = exists ? T(conversion(found->second)) : std::move(defaultValue);
    return exists;
}

template <class T>
std::array<T, 1> ToSingleElementArray(T element) {
    return {std::move(element)};
}
template <class T>
std::vector<T> ToSingleElementList(T element) {
    return std::vector<T>(1, std::move(element));
}

/// A sequence of one.
template <class T>
using SingleElementEnumerable = std::ranges::single_view<T>;
template <class T>
SingleElementEnumerable<T> FromSingle(T element) {
    return SingleElementEnumerable<T>(std::move(element));
}

/// The items of one list after another, without copying them. The lists have to outlive it.
template <class First, std::same_as<First>... Rest>
auto Combine(const First& first, const Rest&... rest) {
    return std::views::join(std::array{std::views::all(first), std::views::all(rest)...});
}

}  // namespace Vrumble
