#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// An arrow of the display that turns towards the nearest of some places. Its object is active while it has one.
class Compass final : public Component {
    DECLARE_TYPE(Compass)

public:
    /// The one created last; null once it is gone.
    static Compass* Instace();

    /// How far from the ride's camera the compass finds things, in m.
    float DetectRadius() const { return detectRadius; }
    Transform* Target() const { return target; }

    /// Takes the nearest within the detect radius. When none is that near, nothing changes.
    void SelectTarget(const std::vector<Transform*>& objects);
    void ResetTarget() { target = nullptr; }

protected:
    void OnCreate() override;
    void OnFrame() override;
    void OnDestroy() override;

private:
    float detectRadius = 35;       ///< m
    float distanceThreshold = 10;  ///< m beyond that radius at which the target is lost

    Handle<Transform> target;
    int counter = 0;        ///< selections that found a target
    double detectTime = 0;  ///< milliseconds that they took
};

}  // namespace Vrumble
