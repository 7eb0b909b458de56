#pragma once

#include <algorithm>
#include <cstddef>
#include <functional>
#include <ranges>
#include <utility>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/Error.h"

namespace Vrumble {

/// A list of K seen as a list of T: each item is converted when it is read. The list of K has to outlive the view.
template <class T, class K>
class ConvertedList {
public:
    ConvertedList(std::vector<K>& origins, std::function<T(const K&)> conversion,
                  std::function<K(const T&)> reversedConversion = {})
        : origins(&origins), conversion(std::move(conversion)), conversionReverse(std::move(reversedConversion)) {}

    std::size_t Count() const { return origins->size(); }
    T operator[](std::size_t index) const { return conversion(origins->at(index)); }

    /// Writing takes the way back from T to K.
    void Set(std::size_t index, const T& value) {
        if (!conversionReverse) throw InvalidOperationError("reversed conversion is not exists");
        origins->at(index) = conversionReverse(value);
    }

    /// -1 when there is none. Without a way back from T to K only an empty K is ever found.
    int IndexOf(const T& item) const {
        const auto found = std::ranges::find(*origins, conversionReverse ? conversionReverse(item) : K());
        return found == origins->end() ? -1 : int(found - origins->begin());
    }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }

    /// Goes through all items and converts one at a time.
    auto Items() const { return *origins | std::views::transform(std::cref(conversion)); }

    // Nothing joins or leaves the list through the view, and it copies nothing out: these leave all as it is.

    bool IsReadOnly() const { return true; }
    void Add(const T&) {}
    void Insert(std::size_t, const T&) {}
    bool Remove(const T&) { return false; }
    void RemoveAt(std::size_t) {}
    void Clear() {}
    void CopyTo(std::vector<T>&, std::size_t) const {}

private:
    std::vector<K>* origins;
    std::function<T(const K&)> conversion;
    std::function<K(const T&)> conversionReverse;
};

}  // namespace Vrumble
