#pragma once

#include "core/Vrumble.h"
#include "core/names/Literals.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// How far a car looks, and what it takes for an obstacle.
struct RayConfig {
    REFLECT_RECORD(RayConfig, FIELDS(layerMask, range))

    LayerMask layerMask = Layers({0, Literals::LAYER::UNDESTRUCTABLE, Literals::LAYER::CAR});
    float range = 12;  ///< m
};

}  // namespace Vrumble
