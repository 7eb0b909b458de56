#pragma once

#include <cstddef>
#include <deque>
#include <functional>
#include <initializer_list>
#include <iterator>
#include <optional>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/Error.h"
#include "engine/types/Reflect.h"

namespace Engine {

/// A map that goes through its entries in the order they came. A replaced value keeps its place, and a new entry takes
/// the place that a removal freed last, if there is one.
///
/// Stands in for the standard maps and is used like them. References to entries hold until the entry is removed.
/// Entries may come and go while somebody goes through the map.
template <class Key, class Value, class Hash = std::hash<Key>, class Equal = std::equal_to<Key>>
class OrderedMap {
    template <class Map, class Entry>
    class Iterator;

public:
    using key_type = Key;
    using mapped_type = Value;
    using value_type = std::pair<const Key, Value>;
    using iterator = Iterator<OrderedMap, value_type>;
    using const_iterator = Iterator<const OrderedMap, const value_type>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> entries) {
        for (const value_type& entry : entries) insert_or_assign(entry.first, entry.second);
    }
    OrderedMap(const OrderedMap&) = default;
    OrderedMap(OrderedMap&& other) noexcept { swap(other); }
    OrderedMap& operator=(OrderedMap other) noexcept {
        swap(other);
        return *this;
    }

    iterator begin() { return {this, 0}; }
    iterator end() { return {this, End}; }
    const_iterator begin() const { return {this, 0}; }
    const_iterator end() const { return {this, End}; }
    std::size_t size() const { return places.size(); }
    bool empty() const { return places.empty(); }

    iterator find(const Key& key) { return {this, PlaceOf(key)}; }
    const_iterator find(const Key& key) const { return {this, PlaceOf(key)}; }
    bool contains(const Key& key) const { return places.contains(key); }

    Value& at(const Key& key) { return const_cast<Value&>(std::as_const(*this).at(key)); }
    const Value& at(const Key& key) const {
        const std::size_t place = PlaceOf(key);
        if (place == End) throw IndexError("the map has no such key");
        return slots[place]->second;
    }
    Value& operator[](const Key& key) { return try_emplace(key).first->second; }

    /// Adds an entry unless the key is there already.
    template <class... Arguments>
    std::pair<iterator, bool> try_emplace(const Key& key, Arguments&&... arguments) {
        if (const auto found = places.find(key); found != places.end()) return {{this, found->second}, false};

        const std::size_t place = freed.empty() ? slots.size() : freed.back();
        if (place == slots.size()) slots.emplace_back();
        slots[place].emplace(std::piecewise_construct, std::forward_as_tuple(key),
                             std::forward_as_tuple(std::forward<Arguments>(arguments)...));
        places.emplace(key, place);
        if (!freed.empty()) freed.pop_back();
        return {{this, place}, true};
    }
    template <class Given>
    std::pair<iterator, bool> insert_or_assign(const Key& key, Given&& value) {
        const auto result = try_emplace(key, std::forward<Given>(value));
        if (!result.second) result.first->second = std::forward<Given>(value);
        return result;
    }

    std::size_t erase(const Key& key) {
        const auto found = places.find(key);
        if (found == places.end()) return 0;
        const std::size_t place = found->second;
        places.erase(found);
        slots[place].reset();
        // The place is free only now: the value's destructor may add an entry.
        freed.push_back(place);
        return 1;
    }
    /// Returns the entry after the erased one.
    iterator erase(iterator entry) {
        const iterator next = std::next(entry);
        erase(entry->first);
        return next;
    }
    void clear() { OrderedMap().swap(*this); }

    void swap(OrderedMap& other) noexcept {
        slots.swap(other.slots);
        places.swap(other.places);
        freed.swap(other.freed);
    }

private:
    static constexpr std::size_t End = -1;

    std::size_t PlaceOf(const Key& key) const {
        const auto found = places.find(key);
        return found == places.end() ? End : found->second;
    }

    std::deque<std::optional<value_type>> slots;
    std::unordered_map<Key, std::size_t, Hash, Equal> places;
    std::vector<std::size_t> freed;  ///< empty slots, the one freed last at the back
};

/// Remembers a slot's number, so that it survives every change of the map but the removal of its own entry.
template <class Key, class Value, class Hash, class Equal>
template <class Map, class Entry>
class OrderedMap<Key, Value, Hash, Equal>::Iterator {
public:
    using iterator_category = std::forward_iterator_tag;
    using value_type = std::remove_const_t<Entry>;
    using difference_type = std::ptrdiff_t;
    using pointer = Entry*;
    using reference = Entry&;

    Iterator() = default;
    Iterator(Map* map, std::size_t place) : map(map), place(place) { SkipFreed(); }
    operator const_iterator() const requires(!std::is_const_v<Map>) { return {map, place}; }

    Entry& operator*() const { return *map->slots[place]; }
    Entry* operator->() const { return &**this; }
    Iterator& operator++() {
        ++place;
        SkipFreed();
        return *this;
    }
    Iterator operator++(int) {
        const Iterator old = *this;
        ++*this;
        return old;
    }
    bool operator==(const Iterator&) const = default;

private:
    void SkipFreed() {
        while (place < map->slots.size() && !map->slots[place]) ++place;
        if (place >= map->slots.size()) place = End;
    }

    Map* map = nullptr;
    std::size_t place = 0;
};

template <class Key, class Value, class Hash, class Equal>
struct TypeTraits<OrderedMap<Key, Value, Hash, Equal>> {
    static const TypeInfo& Get() { return Detail::MapType<OrderedMap<Key, Value, Hash, Equal>, Key, Value>(); }
};

}  // namespace Engine
