#pragma once

#include "core/Vrumble.h"
#include "core/names/Literals.h"
#include "engine/physics/LayerMatrix.h"

namespace Vrumble::WeaponSystem::ShotLayers {

/// What a shot can hurt.
inline constexpr LayerMask Cars = Layers({Literals::LAYER::CAR});
/// What no shot goes through: houses, props and the ground.
inline constexpr LayerMask Obstacles =
    Layers({0, Literals::LAYER::UNDESTRUCTABLE, Literals::LAYER::Ground, Literals::LAYER::Road});
inline constexpr LayerMask Solids = Cars | Obstacles;

}  // namespace Vrumble::WeaponSystem::ShotLayers
