/*
 * Tells the base pool how a new item comes to be: the creator delivers it, the initializer
 * prepares it, and only then is it returned. Both helpers belong to the pool and are required from
 * construction on.
 */
#pragma once

#include "core/pools/ItemCreation.h"
#include "core/pools/Pool.h"

namespace Vrumble {

/// A pool without an upper bound: it makes a new item whenever none is free.
template <class TItem>
class ExpandablePool final : public Pool<TItem> {
public:
    ExpandablePool(const TItem& itemTemplate, std::unique_ptr<IPoolItemSpawner<TItem>> itemSpawner,
                   std::unique_ptr<IPoolItemContainer<TItem>> container,
                   std::unique_ptr<IItemCreator<TItem>> itemCreator,
                   std::unique_ptr<IItemInitializer<TItem>> itemInitializer, Transform* itemsParent = nullptr)
        : Pool<TItem>(itemTemplate, std::move(itemSpawner), std::move(container), itemsParent),
          itemCreator(std::move(itemCreator)),
          itemInitializer(std::move(itemInitializer)) {
        // Without this-> the name would mean the parameter, which is already moved from and null,
        // so the check would throw for every creator.
        if (!this->itemCreator) throw MissingArgumentError("itemCreator");
        if (!this->itemInitializer) throw MissingArgumentError("itemInitializer");
    }

protected:
    TItem* CreateItem() override {
        TItem* item = itemCreator->Create();
        // The initializer takes a reference, so the creator has to deliver an item, not null.
        itemInitializer->InitItem(*item);
        return item;
    }
    // The parent is passed on as it was given, null included.
    void SetParentForItem(TItem& item) override { item.GetTransform().SetParent(this->itemsParent); }

private:
    std::unique_ptr<IItemCreator<TItem>> itemCreator;
    std::unique_ptr<IItemInitializer<TItem>> itemInitializer;
};

}  // namespace Vrumble
