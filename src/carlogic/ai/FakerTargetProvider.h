#pragma once

#include <functional>

#include "carlogic/ai/ITargetProvider.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

/// Looks for somebody new once a second.
class FakerTargetProvider final : public ITargetProvider {
public:
    /// The getter is told who asks.
    FakerTargetProvider(Transform& host, std::function<Transform*(Transform& host)> targetGetter)
        : host(&host), targetGetter(std::move(targetGetter)) {}

    Transform* GetTarget() override;
    void SwitchTarget();

private:
    Handle<Transform> host;
    std::function<Transform*(Transform&)> targetGetter;
    Handle<Transform> actualTarget;
    double lastCheckTime = 0;  ///< game time
};

}  // namespace Vrumble
