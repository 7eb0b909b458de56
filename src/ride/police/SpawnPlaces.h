#pragma once

#include <optional>

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"

namespace Vrumble {

/// The wedge in front of the player in which nobody may start.
struct SparedWedge {
    Vector3 heading;
    float halfAngle = 0;  ///< degrees
};

/// Finds room for a car that the player mustn't see coming into the world.
class SpawnPlaces {
public:
    /// As near as possible to where it is wanted, on a road if there are any, else with a free way to the player. None
    /// when everything around the player is taken or seen.
    static std::optional<Vector3> FindNear(Vector3 wanted, Vector3 player, float viewMargin, SparedWedge spared = {});
    /// The ground below or above the place. None where the district has none, or something stands on it.
    static std::optional<Vector3> FindGround(Vector3 place);
    /// Whether a wall stands on the straight line between them.
    static bool IsWalledOff(Vector3 place, Vector3 player);
};

}  // namespace Vrumble
