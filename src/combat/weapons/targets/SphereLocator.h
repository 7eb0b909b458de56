#pragma once

#include <vector>

#include "combat/weapons/ShotLayers.h"
#include "combat/weapons/targets/ITargetLocator.h"
#include "combat/weapons/targets/PhysicalDamageable.h"
#include "engine/math/Vector3.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Body;
}

namespace Vrumble::WeaponSystem {

/// Finds whatever can be hurt and reaches into the range, in a group or not.
class SphereLocator final : public ITargetLocator {
public:
    /// The owner is never a candidate.
    explicit SphereLocator(Handle<Body> owner, LayerMask layerMask = ShotLayers::Cars)
        : owner(owner), layerMask(layerMask) {}

    std::vector<PhysicalDamageable> GetTargetCandidates(Vector3 position, float range) const override;

private:
    Handle<Body> owner;
    LayerMask layerMask;
};

}  // namespace Vrumble::WeaponSystem
