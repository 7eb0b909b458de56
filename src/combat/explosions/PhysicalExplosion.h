#pragma once

#include "combat/explosions/Force.h"
#include "core/names/Literals.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/scene/Component.h"

namespace Vrumble::Common {

/// Pushes everything around it away, once each time. It hurts nobody.
class PhysicalExplosion final : public Component {
    DECLARE_TYPE(PhysicalExplosion)
public:
    void Activete();

private:
    LayerMask layerMask = Layers({Literals::LAYER::CAR});
    float radius = 2;  ///< m
    Force force;
};

}  // namespace Vrumble::Common
