#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

class Car_old;

/// Steers a chaser straight at its target, with the wheel turned all the way or not at all.
class AI final : public Component {
    DECLARE_TYPE(AI)

public:
    /// Sends the car off towards the target, at three quarters of the target's speed.
    void Init(int newCategory, Car_old* newTarget);
    int Category() const { return category; }
    /// Asks for the place of the target, which has to exist.
    Vector3 TargetPos() const;
    Event<AI&>& OnDestroyEvent() { return destroyed; }

protected:
    void OnFrame() override;
    void OnDestroy() override;

private:
    Handle<Car_old> car;

    Handle<Car_old> target;
    int category = 0;  ///< for whoever places the chasers
    float steer = 0;
    bool rotate = false;
    Event<AI&> destroyed;
};

}  // namespace Vrumble::Legacy
