#pragma once

#include "core/Vrumble.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

/// What can't hurt a vehicle that runs into it.
struct DamageableVehicleOptions {
    DECLARE_RECORD(DamageableVehicleOptions)

    bool ignoreSameGroup = false;
    bool useDamageMask = false;
    LayerMask canDamageMask = 0;  ///< with `useDamageMask`, only these layers hurt

    bool CanDamagedWithObject(const SceneObject& object) const {
        return !useDamageMask || (canDamageMask & Layers({object.Layer()}));
    }
};

}  // namespace Vrumble
