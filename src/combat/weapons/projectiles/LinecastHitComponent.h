#pragma once

#include "combat/weapons/ShotLayers.h"
#include "combat/weapons/projectiles/ProjectileHitComponent.h"
#include "engine/math/Vector3.h"
#include "engine/physics/LayerMatrix.h"

namespace Vrumble::WeaponSystem {

/// Hits once: the first solid thing on its way, however fast it flies. A targets detector beside it widens the hit.
class LinecastHitComponent final : public ProjectileHitComponent {
    DECLARE_TYPE(LinecastHitComponent)
public:
    void StartWork() override;

private:
    void LookBack();

    LayerMask layerMask = ShotLayers::Solids;

    Vector3 lastPosition;
};

}  // namespace Vrumble::WeaponSystem
