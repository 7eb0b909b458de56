#pragma once

#include <vector>

#include "combat/weapons/ShotLayers.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Collider;
}

namespace Vrumble::WeaponSystem {

/// Widens the hit of the projectile on its object.
class ITargetsDetector {
public:
    virtual ~ITargetsDetector() = default;

    virtual std::vector<Handle<Collider>> GetTargets() const = 0;
};

/// Finds everything solid in a ball around its object.
class AreaTargetsDetector final : public Component, public ITargetsDetector {
    DECLARE_TYPE(AreaTargetsDetector)
public:
    std::vector<Handle<Collider>> GetTargets() const override;
    /// Whether the collider touches the detector, or nothing stands between them.
    bool ColliderIsReachable(const Collider& collider) const;

private:
    float radius = 3;  ///< m
    LayerMask layerMask = ShotLayers::Cars;
};

}  // namespace Vrumble::WeaponSystem
