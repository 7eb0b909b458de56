#pragma once

#include <cstddef>
#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Goes round a path for ever.
class PathFollow final : public Component {
    DECLARE_TYPE(PathFollow)
public:
    /// Turns to the point after the current one.
    void NextPoint();

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    std::vector<Vector3> path;  ///< seen from where the object stands at first
    float speed = 0;            ///< m/s

    std::size_t pathIndex = 0;
};

}  // namespace Vrumble
