#pragma once

#include <algorithm>
#include <deque>

#include "core/Vrumble.h"
#include "engine/base/Error.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Where a pool keeps its free items.
template <class TItem>
class IPoolItemContainer {
public:
    virtual ~IPoolItemContainer() = default;
    virtual std::size_t Count() const = 0;
    virtual bool Contains(const TItem& item) const = 0;
    virtual void Add(TItem& item) = 0;
    /// Takes one out. Null when that one was destroyed meanwhile.
    virtual TItem* Get() = 0;
};

/// Gives out first what came in first.
template <class TItem>
class QueueItemsContainer final : public IPoolItemContainer<TItem> {
public:
    std::size_t Count() const override { return queue.size(); }
    bool Contains(const TItem& item) const override {
        return std::any_of(queue.begin(), queue.end(), [&](const auto& other) { return other.Id() == item.Id(); });
    }
    void Add(TItem& item) override { queue.push_back(&item); }
    TItem* Get() override {
        if (queue.empty()) throw InvalidOperationError("there is no free item");
        const Handle<TItem> oldest = queue.front();
        queue.pop_front();
        return oldest;
    }
    void Clear() { queue.clear(); }
    /// Does nothing: only `Get` takes items out.
    bool Remove(const TItem&) { return false; }
    auto begin() const { return queue.begin(); }
    auto end() const { return queue.end(); }

private:
    std::deque<Handle<TItem>> queue;
};

}  // namespace Vrumble
