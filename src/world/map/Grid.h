#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "world/map/SectorInfo.h"

namespace Vrumble {

/// Values by index from 0 on, of which only those that were set take room. Setting them in ascending order is cheapest.
template <class T>
class SparseList {
public:
    /// Null where nothing was set.
    const T* Find(int index) const {
        const auto place = std::ranges::lower_bound(entries, index, {}, &Entry::index);
        return place != entries.end() && place->index == index ? &place->value : nullptr;
    }
    /// The item is made on first use.
    T& Obtain(int index) {
        const auto place = std::ranges::lower_bound(entries, index, {}, &Entry::index);
        if (place != entries.end() && place->index == index) return place->value;
        return entries.insert(place, Entry{index, T()})->value;
    }

    std::string ToString(const char* separator) const {
        std::string text;
        for (const Entry& entry : entries) text += entry.value.ToString() + separator;
        return text;
    }

protected:
    struct Entry {
        int index;
        T value;
    };
    std::vector<Entry> entries;  ///< by index
};

/// The cells of one row of a quarter of the map.
class Row : public SparseList<SectorInfo> {
public:
    int Count() const { return int(entries.size()); }
    std::string ToString() const { return SparseList::ToString(" "); }
};

/// A quarter of the map. Both coordinates are 0 or more.
class Grid : public SparseList<Row> {
public:
    /// Empty where nothing was set.
    SectorInfo Get(int col, int row) const {
        const Row* cells = Find(row);
        const SectorInfo* info = cells ? cells->Find(col) : nullptr;
        return info ? *info : SectorInfo();
    }
    void Set(int col, int row, SectorInfo info) { Obtain(row).Obtain(col) = info; }

    /// The number of cells that were set.
    int Count() const {
        int count = 0;
        for (const Entry& row : entries) count += row.value.Count();
        return count;
    }
    bool IsEmpty() const { return Count() == 0; }
    std::string ToString() const { return SparseList::ToString("\n"); }
};

}  // namespace Vrumble
