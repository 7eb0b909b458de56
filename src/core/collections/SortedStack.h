#pragma once

#include <compare>
#include <cstddef>
#include <functional>
#include <initializer_list>
#include <ranges>
#include <utility>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/Error.h"

namespace Vrumble {

/// A comparer from a function that says how `x` stands to `y`: below, at or above 0.
template <class T>
struct FunctorComparer {
    std::function<int(const T& x, const T& y)> comparison;

    int Compare(const T& x, const T& y) const { return comparison(x, y); }
    int operator()(const T& x, const T& y) const { return Compare(x, y); }
};

/// Keeps its items in order; the top is the greatest. The comparer says how one item stands to another, as a number
/// or as an ordering.
template <class T, class Comparer = std::compare_three_way>
class SortedStack {
public:
    explicit SortedStack(Comparer comparer = {}) : comparer(std::move(comparer)) {}
    explicit SortedStack(std::size_t capacity, Comparer comparer = {}) : comparer(std::move(comparer)) {
        items.reserve(capacity);
    }
    SortedStack(std::initializer_list<T> values, Comparer comparer = {}) : comparer(std::move(comparer)) {
        for (const T& value : values) Add(value);
    }

    template <std::ranges::input_range Values>
    explicit SortedStack(const Values& values, Comparer comparer = {}) : comparer(std::move(comparer)) {
        for (const T& value : values) Add(value);
    }

    void Add(T item) {
        const auto place = items.begin() + SearchTargetIndex(item);
        items.insert(place, std::move(item));
    }
    void Push(T item) { Add(std::move(item)); }

    const T& Peek() const {
        RequireItems();
        return items.back();
    }
    T ExtractLast() {
        RequireItems();
        return ExtractLast_Unsafe();
    }
    T Pop() { return ExtractLast(); }
    /// Needs something in the stack.
    T ExtractLast_Unsafe() {
        T last = std::move(items.back());
        items.pop_back();
        return last;
    }

    std::size_t Count() const { return items.size(); }
    void Clear() { items.clear(); }
    /// Gives back memory when more than a tenth of it is unused.
    void TrimExcess() {
        if (items.size() < std::size_t(double(items.capacity()) * 0.9)) items.shrink_to_fit();
    }

private:
    void RequireItems() const {
        if (items.empty()) throw InvalidOperationError("stack is empty!");
    }

    /// An item equal to others comes right after the one of them that the search meets first.
    std::size_t SearchTargetIndex(const T& item) const {
        std::size_t low = 0, high = items.size();
        while (low < high) {
            const std::size_t middle = (low + high - 1) / 2;
            const auto order = comparer(item, items[middle]);
            if (order == 0) return middle + 1;
            if (order > 0) {
                low = middle + 1;
            } else {
                high = middle;
            }
        }
        return low;
    }

    std::vector<T> items;
    [[no_unique_address]] Comparer comparer;
};

}  // namespace Vrumble
