#pragma once

#include <algorithm>
#include <concepts>
#include <functional>
#include <ranges>
#include <type_traits>
#include <utility>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/OrderedMap.h"

namespace Vrumble {

/// A map from what the selectors make of each item. A later item with the same key replaces the earlier one.
/// Where keys are equal in another way than usual, name a hash and an equality first: `<HashIgnoringCase,
/// EqualIgnoringCase>`.
template <class... Comparer, std::ranges::input_range Source, class KeySelector, class ElementSelector>
auto ToDictionaryIgnoreDublicates(const Source& source, KeySelector keySelector, ElementSelector elementSelector) {
    using Item = std::ranges::range_reference_t<const Source>;
    using Key = std::remove_cvref_t<std::invoke_result_t<KeySelector, Item>>;
    using Value = std::remove_cvref_t<std::invoke_result_t<ElementSelector, Item>>;
    OrderedMap<Key, Value, Comparer...> result;
    for (auto&& item : source)
        result.insert_or_assign(std::invoke(keySelector, item), std::invoke(elementSelector, item));
    return result;
}

/// Maps each key to the item itself; items with a repeated key are left out.
template <class... Comparer, std::ranges::input_range Source, class KeySelector>
auto ToDictionaryIgnoreDublicates(const Source& source, KeySelector keySelector) {
    return ToDictionaryIgnoreDublicates<Comparer...>(source, keySelector, std::identity());
}

/// Removes items that equal an earlier one. Whether there were any.
template <class T>
bool TryDistinct(std::vector<T>& items) {
    std::vector<T> kept;
    for (const T& item : items)
        if (std::ranges::find(kept, item) == kept.end()) kept.push_back(item);
    const bool isShorter = kept.size() < items.size();
    items = std::move(kept);
    return isShorter;
}

/// The entries in the map's own order.
template <class Map>
auto ToTupleArray(const Map& dictionary) {
    return std::vector<std::pair<typename Map::key_type, typename Map::mapped_type>>(dictionary.begin(),
                                                                                     dictionary.end());
}

namespace Detail {
template <std::ranges::random_access_range Source, std::integral Mask>
auto FilterByBit(const Source& source, Mask mask, bool wanted) {
    constexpr int width = sizeof(Mask) * 8;
    return std::views::iota(0, int(std::ranges::size(source))) |
           std::views::filter([=](int index) { return bool(mask >> index % width & 1) == wanted; }) |
           std::views::transform([&source](int index) -> auto& { return source[index]; });
}
}  // namespace Detail

/// The items at whose places the mask has a bit set; the mask starts anew after its last bit. Nothing is copied, so
/// the list has to outlive it.
template <std::ranges::random_access_range Source, std::integral Mask>
auto FilterByMask(const Source& source, Mask mask) {
    return Detail::FilterByBit(source, mask, true);
}
/// The items that the mask doesn't select.
template <std::ranges::random_access_range Source, std::integral Mask>
auto FilterByMask_Inversed(const Source& source, Mask mask) {
    return Detail::FilterByBit(source, mask, false);
}

}  // namespace Vrumble
