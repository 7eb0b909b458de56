#pragma once

#include <vector>

#include "combat/weapons/views/WeaponView.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Collider;
}

namespace Vrumble::WeaponSystem {

/// The model of a melee weapon. While it is mounted its colliders are a part of the car's body, on the car's layer.
class CollidableWeaponView final : public WeaponView {
    DECLARE_TYPE(CollidableWeaponView)
public:
    /// The colliders that strike.
    const std::vector<Handle<Collider>>& Colliders() const { return colliders; }

    void Init() override;
    void Remove() override;

private:
    void SetLayer(int layer) const;

    std::vector<Handle<Collider>> colliders;

    Disposable followingLayer;
};

}  // namespace Vrumble::WeaponSystem
