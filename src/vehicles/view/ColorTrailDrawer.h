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
    /// Draws for `time` seconds from now on. What was drawn in an earlier colour stays and fades. The places are where
    /// the wheels touch the road now. A band stays there for `lifetime` seconds.
    void Emit(Transform& parent, const std::vector<Vector3>& places, Color color, float time, float lifetime);
    void SetEmit(bool value) const;
    /// Ends the bands when their time is over.
    void Update();
    /// Ends the bands now. Their trails go back to the pool when they have faded.
    void Dispose();

private:
    std::vector<Handle<Trail>> trails;
    double end = 0;  ///< game time
};

}  // namespace Vrumble
