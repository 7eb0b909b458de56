#pragma once

#include <optional>
#include <vector>

#include "carlogic/ai/SimplePath.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// A path that a designer has laid out in a scene.
class SimplePathContainer final : public Component {
    DECLARE_TYPE(SimplePathContainer)
public:
    /// Made on first use. The path remembers how far somebody has come.
    SimplePath& CachedPath();
    /// Starts the path again from its first point.
    void RecreatePath() { cachedPath.emplace(points, pathMode, accuracyError); }

    /// Lets its own place count as the way that was come, and tells the console when a target is reached.
    void CheckPosition();

private:
    std::vector<Vector3> points;
    SimplePath::Mode pathMode = SimplePath::Mode::EveryPoint;
    float accuracyError = 0.5f;  ///< m

    std::optional<SimplePath> cachedPath;
};

}  // namespace Vrumble
