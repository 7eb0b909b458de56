#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Transform;
class Trail;
}  // namespace Engine

namespace Vrumble {

/// Lets some wheels draw coloured bands for a while.
class ColorTrailDrawer {
public:
    /// For that many seconds from now on. What was drawn in an earlier colour stays and fades.
    void Emit(const std::vector<Transform*>& wheels, Color color, float time);
    /// Ends the bands when their time is over.
    void Update();
    void Stop();

private:
    std::vector<Handle<Trail>> trails;
    double end = 0;  ///< game time
};

}  // namespace Vrumble
