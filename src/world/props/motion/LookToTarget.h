/*
 * Keeps at most one subscription, in looking: StarLooking replaces it, and StopLooking or a
 * disable ends it. After a disable, looking resumes with another call to StarLooking.
 */
#pragma once

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Vrumble::Common {

/// Keeps its object turned to a target.
class LookToTarget final : public Component {
    DECLARE_TYPE(LookToTarget)
public:
    void StarLooking();
    void StopLooking() { looking.Dispose(); }

protected:
    void OnCreate() override;
    void OnDisable() override { StopLooking(); }

private:
    Handle<Transform> target;
    bool workOnAwake = false;

    Disposable looking;
};

}  // namespace Vrumble::Common
