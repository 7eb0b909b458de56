#pragma once

#include <optional>
#include <vector>

#include "engine/math/Bounds.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/physics/RayHit.h"

class btCollisionWorld;
struct btBroadphaseProxy;

namespace Engine {

/// Engine-internal: what stands near a place. Many short rays there find what they hit sooner than in the whole world.
class RaySurroundings {
public:
    RaySurroundings(btCollisionWorld& world, const Bounds& place);

private:
    friend struct Ray;
    std::vector<const btBroadphaseProxy*> nearby;
};

/// Engine-internal: one straight look into the solver's world.
struct Ray {
    Vector3 start;
    Vector3 end;
    LayerMask layers = AllLayers;
    bool hitsTriggers = true;
    const Body* ignored = nullptr;

    std::optional<RayHit> Cast(btCollisionWorld& world) const;
    /// Casts a ray that lies within the given surroundings.
    std::optional<RayHit> Cast(const RaySurroundings& surroundings) const;
};

}  // namespace Engine
