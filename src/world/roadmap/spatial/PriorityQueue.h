#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// Base of what a PriorityQueue holds.
struct IIndexedObject {
    int index = -1;  ///< where the queue keeps it
};

/// Gives its items out from the smallest on. It refers to them, and one that has changed can move on.
template <class T, class Less = std::less<T>>
class PriorityQueue {
public:
    /// Returns the place where the item is kept.
    int Push(T& item) {
        item.index = Count();
        heap.push_back(&item);
        return Rise(item.index);
    }
    /// Null when there is none, like `Peek`.
    T* Pop() {
        if (heap.empty()) return nullptr;
        T* first = heap.front();
        Swap(0, Count() - 1);
        heap.pop_back();
        if (!heap.empty()) Sink(0);
        first->index = -1;
        return first;
    }
    T* Peek() const { return heap.empty() ? nullptr : heap.front(); }
    /// Moves an item whose priority has changed to its new place.
    void Update(T& item) { Sink(Rise(item.index)); }

    int Count() const { return int(heap.size()); }
    void Clear() { heap.clear(); }

private:
    int Rise(int place) {
        for (int parent; place > 0 && IsBefore(place, parent = (place - 1) / 2); place = parent) Swap(place, parent);
        return place;
    }
    void Sink(int place) {
        while (true) {
            int first = place;
            for (const int child : {2 * place + 1, 2 * place + 2})
                if (child < Count() && IsBefore(child, first)) first = child;
            if (first == place) return;
            Swap(place, first);
            place = first;
        }
    }
    bool IsBefore(int a, int b) const { return Less()(*heap[a], *heap[b]); }
    void Swap(int a, int b) {
        std::swap(heap[a], heap[b]);
        heap[a]->index = a;
        heap[b]->index = b;
    }

    std::vector<T*> heap;  ///< what is at 2i + 1 and 2i + 2 doesn't come before what is at i
};

}  // namespace Vrumble
