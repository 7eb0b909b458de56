#pragma once

namespace Vrumble {

/// For components that want to know when their pool hands them out and takes them back.
class IPoolItem {
public:
    virtual ~IPoolItem() = default;
    virtual void OnSpawn() = 0;
    virtual void OnDespawn() = 0;
};

/// For components that show and hide themselves; the pool's spawner leaves them alone.
class ICustomPoolItem {
public:
    virtual ~ICustomPoolItem() = default;
    virtual void Spawn() = 0;
    virtual void Despawn() = 0;
};

}  // namespace Vrumble
