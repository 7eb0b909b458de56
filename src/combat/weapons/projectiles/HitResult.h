#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Collider;
}

namespace Vrumble::WeaponSystem {

class Projectile;

/// Where a projectile hit, and what.
struct HitResult {
    Vector3 point;
    Vector3 normal = Vector3::Up();
    Handle<Projectile> projectile;
    std::vector<Handle<Collider>> rawData;  ///< some may be gone
};

}  // namespace Vrumble::WeaponSystem
