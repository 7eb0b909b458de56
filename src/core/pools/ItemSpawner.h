#pragma once

#include "core/Vrumble.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

/// How a pool shows and hides its items.
template <class TItem>
class IPoolItemSpawner {
public:
    virtual ~IPoolItemSpawner() = default;
    virtual void HandleSpawnItem(TItem& item) = 0;
    virtual void HandleDespawnItem(TItem& item) = 0;
};

/// Spawns and takes back by switching the item's scene object on and off.
template <class TItem>
class ActivationItemSpawner final : public IPoolItemSpawner<TItem> {
public:
    void HandleSpawnItem(TItem& item) override { item.Owner().SetActive(true); }
    void HandleDespawnItem(TItem& item) override { item.Owner().SetActive(false); }
};

}  // namespace Vrumble
