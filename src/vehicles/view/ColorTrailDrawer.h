#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Color.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Transform;
class Trail;
}  // namespace Engine

namespace Vrumble {

/// Lets a car's wheels draw coloured bands on the road for a while.
class ColorTrailDrawer {
public:
    /// For that many seconds from now on. What was drawn in an earlier colour stays and fades.
    /// The places are where its wheels stand, in its own space.
    void Emit(Transform& car, const std::vector<Vector3>& places, Color color, float time);
    /// Ends the bands when their time is over.
    void Update();
    void Stop();

private:
    std::vector<Handle<Trail>> trails;
    double end = 0;  ///< game time
};

}  // namespace Vrumble
