#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/base/Error.h"

namespace Vrumble {

/// Where a pool gets new items from.
template <class TItem>
class IItemCreator {
public:
    virtual ~IItemCreator() = default;
    virtual TItem* Create() = 0;
};

/// What happens to a new item before its first use.
template <class TItem>
class IItemInitializer {
public:
    virtual ~IItemInitializer() = default;
    virtual void InitItem(TItem& item) = 0;
};

template <class TItem>
class DelegateItemCreator final : public IItemCreator<TItem> {
public:
    DelegateItemCreator(std::function<TItem*()> creatorDelegate) : creatorDelegate(std::move(creatorDelegate)) {
        if (!this->creatorDelegate) throw MissingArgumentError("creatorDelegate");
    }
    TItem* Create() override { return creatorDelegate(); }

private:
    std::function<TItem*()> creatorDelegate;
};

template <class TItem>
class DelegateItemInitializer final : public IItemInitializer<TItem> {
public:
    /// An empty action leaves the item as it is.
    DelegateItemInitializer(std::function<void(TItem&)> initializer) : initializer(std::move(initializer)) {}
    void InitItem(TItem& item) override {
        if (initializer) initializer(item);
    }

private:
    std::function<void(TItem&)> initializer;
};

}  // namespace Vrumble
