#pragma once

#include <optional>

#include "engine/physics/LayerMatrix.h"
#include "engine/physics/RayHit.h"

class btCollisionWorld;

namespace Engine {

/// Engine-internal: one straight look into the solver's world.
struct Ray {
    Vector3 start;
    Vector3 end;
    LayerMask layers = AllLayers;
    bool hitsTriggers = true;
    const Body* ignored = nullptr;

    std::optional<RayHit> Cast(btCollisionWorld& world) const;
};

}  // namespace Engine
