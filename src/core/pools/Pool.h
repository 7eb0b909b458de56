#pragma once

#include <memory>

#include "core/pools/IPool.h"
#include "core/pools/IPoolItem.h"
#include "core/pools/ItemSpawner.h"
#include "core/pools/ItemsContainer.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"

namespace Vrumble {

/// A pool of scene objects, each known by its component TItem.
template <class TItem>
class Pool : public IPool {
public:
    std::size_t Count() const override { return container->Count(); }

    void PreCreation(int count) override {
        std::vector<TItem*> items;
        for (int i = 0; i < count; ++i) items.push_back(Take());
        for (TItem* item : items) PutBack(item);
    }

    /// The one that has been free for longest, or a new one.
    TItem* GetItem() override {
        TItem* item = Take();
        if (isCustomPoolItem) {
            dynamic_cast<ICustomPoolItem&>(*item).Spawn();
        } else {
            itemSpawner->HandleSpawnItem(*item);
        }
        if (isPoolItem) dynamic_cast<IPoolItem&>(*item).OnSpawn();
        return item;
    }

    /// Putting a free item back changes nothing, so that nobody gets an item that another one uses.
    void PutBack(Component* component) override {
        TItem* item = dynamic_cast<TItem*>(component);
        if (!item) RaiseWrongItem(component);
        if (container->Contains(*item)) return;
        if (isCustomPoolItem) {
            dynamic_cast<ICustomPoolItem&>(*item).Despawn();
        } else {
            itemSpawner->HandleDespawnItem(*item);
        }
        // Some items put themselves back when they are hidden.
        if (container->Contains(*item)) return;
        if (isPoolItem) dynamic_cast<IPoolItem&>(*item).OnDespawn();
        if (itemsParent) SetParentForItem(*item);
        OnItemPutBack(*item);
        container->Add(*item);
    }

protected:
    /// Items that are put back move under `itemsParent`; without one they stay where they are.
    Pool(const TItem& itemTemplate, std::unique_ptr<IPoolItemSpawner<TItem>> itemSpawner,
         std::unique_ptr<IPoolItemContainer<TItem>> container, Transform* itemsParent)
        : itemsParent(itemsParent),
          container(std::move(container)),
          itemSpawner(std::move(itemSpawner)),
          isPoolItem(Is<IPoolItem>(itemTemplate)),
          isCustomPoolItem(Is<ICustomPoolItem>(itemTemplate)) {
        if (!this->itemSpawner) throw MissingArgumentError("Item spawner is NULL!");
        if (!this->container) throw MissingArgumentError("Item container is NULL!");
    }

    virtual TItem* CreateItem() = 0;
    virtual void OnItemPutBack(TItem&) {}
    virtual void SetParentForItem(TItem& item) = 0;

    const Handle<Transform> itemsParent;

private:
    template <class Interface>
    static bool Is(const Component& component) {
        return dynamic_cast<const Interface*>(&component);
    }

    TItem* Take() {
        while (container->Count() > 0)
            if (TItem* item = container->Get()) return item;
        return CreateItem();
    }

    [[noreturn]] static void RaiseWrongItem(const Component* component) {
        throw ConversionError(
            Format("Can't cast {0} to {1}", component ? component->Name() : "nothing", TypeOf<TItem>().name));
    }

    std::unique_ptr<IPoolItemContainer<TItem>> container;
    std::unique_ptr<IPoolItemSpawner<TItem>> itemSpawner;
    bool isPoolItem;
    bool isCustomPoolItem;
};

}  // namespace Vrumble
