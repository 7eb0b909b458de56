#pragma once

#include <optional>
#include <span>
#include <vector>

#include "engine/math/Quaternion.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/physics/RayHit.h"

namespace Engine {

class Collider;

/// What a query does with triggers.
enum class Triggers { Found, Ignored };

/// Questions to the world of colliders, and its rules. Queries see every change made before them, moved objects too.
class Physics {
public:
    static Vector3 Gravity();
    static void SetGravity(Vector3 acceleration);
    static const LayerMatrix& Layers();
    static void SetLayers(const LayerMatrix& layers);

    /// Every collider that reaches into the sphere; one body may come several times.
    static std::vector<Collider*> OverlapSphere(Vector3 center, float radius, LayerMask layers = AllLayers,
                                                Triggers triggers = Triggers::Found);
    /// Fills the buffer, leaves out what doesn't fit, and returns how many there are in it.
    static int OverlapSphere(Vector3 center, float radius, std::span<Collider*> buffer, LayerMask layers = AllLayers,
                             Triggers triggers = Triggers::Found);
    static std::vector<Collider*> OverlapBox(Vector3 center, Vector3 size, Quaternion rotation = {},
                                             LayerMask layers = AllLayers, Triggers triggers = Triggers::Found);

    /// The first hit, or none. A collider that holds the start isn't hit from inside.
    static std::optional<RayHit> CastRay(Vector3 start, Vector3 direction, float length, LayerMask layers = AllLayers,
                                         Triggers triggers = Triggers::Found);
    static std::optional<RayHit> CastLine(Vector3 start, Vector3 end, LayerMask layers = AllLayers,
                                          Triggers triggers = Triggers::Found);
};

}  // namespace Engine
