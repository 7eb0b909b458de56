#pragma once

#include "core/pools/ExpandablePool.h"
#include "core/pools/ScenePools.h"

namespace Vrumble {

/// The pools of the current scene, one for each template. They end with the scene.
///
/// A template is known by its scene object; ask for it always by the same component type.
class Pools {
public:
    template <class TItem>
    static std::shared_ptr<Pool<TItem>> GetPool(const TItem& itemTemplate);

    /// Takes an item. Without a parent it stays where it was when it came back.
    template <class TItem>
    static TItem* Extract(const TItem& itemTemplate, Transform* parent = nullptr);
    /// Takes an item from the pool and puts it at a world position.
    template <class TItem>
    static TItem* Extract(const TItem& itemTemplate, Vector3 position, Transform* parent = nullptr);
    template <class TItem>
    static TItem* Extract(const TItem& itemTemplate, Vector3 position, Quaternion rotation,
                          Transform* parent = nullptr);

    /// Returns the item to the pool it came from. False for nothing, and with a warning when no pool knows it.
    static bool PutBack(Component* item);

    /// The template's pool with at least `count` free items.
    template <class TItem>
    static std::shared_ptr<Pool<TItem>> InitCommonPool(const TItem& itemTemplate, int count);

    /// A pool of the caller's own. Its items go back through the pool itself.
    template <class TItem>
    static std::shared_ptr<Pool<TItem>> CreatePool(const TItem& itemTemplate, Transform* poolParent,
                                                   std::type_identity_t<std::function<void(TItem&)>> initializer,
                                                   int preCreation);

    /// What tells templates and items apart.
    static ObjectId GetID(const Component& component) { return component.Owner().Id(); }

private:
    /// A scene object for the template's free items.
    static Transform& CreateHolder(const Component& itemTemplate, Transform& parent);
    /// The root object "[CUSTOM POOLS]" of the current scene.
    static Transform& CustomPoolsContainer();

    template <class TItem>
    static std::shared_ptr<Pool<TItem>> MakePool(const TItem& itemTemplate, Transform& parent,
                                                 std::function<void(TItem&)> initializer);
};

template <class TItem>
std::shared_ptr<Pool<TItem>> Pools::GetPool(const TItem& itemTemplate) {
    const ObjectId id = GetID(itemTemplate);
    ScenePools& home = ScenePools::Current();
    if (const auto known = home.pools.find(id); known != home.pools.end()) {
        auto pool = std::dynamic_pointer_cast<Pool<TItem>>(known->second);
        if (!pool) throw ConversionError("The pool of " + itemTemplate.Name() + " holds another type of component");
        return pool;
    }
    const auto remember = [id, home = Handle<ScenePools>(&home)](TItem& item) {
        if (home) home->cachedIds[GetID(item)] = id;
    };
    const auto pool = MakePool<TItem>(itemTemplate, CreateHolder(itemTemplate, home.GetTransform()), remember);
    // Known before its first item is made, since that may ask for pools itself.
    home.pools[id] = pool;
    pool->PreCreation(1);
    return pool;
}

template <class TItem>
TItem* Pools::Extract(const TItem& itemTemplate, Transform* parent) {
    TItem* item = GetPool(itemTemplate)->GetItem();
    if (parent) item->GetTransform().SetParent(parent);
    return item;
}

template <class TItem>
TItem* Pools::Extract(const TItem& itemTemplate, Vector3 position, Transform* parent) {
    TItem* item = Extract(itemTemplate, parent);
    item->GetTransform().SetPosition(position);
    return item;
}

template <class TItem>
TItem* Pools::Extract(const TItem& itemTemplate, Vector3 position, Quaternion rotation, Transform* parent) {
    TItem* item = Extract(itemTemplate, parent);
    item->GetTransform().SetPositionAndRotation(position, rotation);
    return item;
}

template <class TItem>
std::shared_ptr<Pool<TItem>> Pools::InitCommonPool(const TItem& itemTemplate, int count) {
    auto pool = GetPool(itemTemplate);
    if (int(pool->Count()) < count) pool->PreCreation(count);
    return pool;
}

template <class TItem>
std::shared_ptr<Pool<TItem>> Pools::CreatePool(const TItem& itemTemplate, Transform* poolParent,
                                               std::type_identity_t<std::function<void(TItem&)>> initializer,
                                               int preCreation) {
    Transform& parent = poolParent ? *poolParent : CreateHolder(itemTemplate, CustomPoolsContainer());
    const auto pool = MakePool<TItem>(itemTemplate, parent, std::move(initializer));
    pool->PreCreation(preCreation);
    return pool;
}

template <class TItem>
std::shared_ptr<Pool<TItem>> Pools::MakePool(const TItem& itemTemplate, Transform& parent,
                                             std::function<void(TItem&)> initializer) {
    const auto create = [source = Handle<const TItem>(&itemTemplate)] {
        if (!source) throw NullReferenceError("The template of a pool is gone");
        return Instantiate(*source);
    };
    return std::make_shared<ExpandablePool<TItem>>(
        itemTemplate, std::make_unique<ActivationItemSpawner<TItem>>(), std::make_unique<QueueItemsContainer<TItem>>(),
        std::make_unique<DelegateItemCreator<TItem>>(create),
        std::make_unique<DelegateItemInitializer<TItem>>(std::move(initializer)), &parent);
}

}  // namespace Vrumble
