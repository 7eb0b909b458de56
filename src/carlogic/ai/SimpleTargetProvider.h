#pragma once

#include <functional>
#include <memory>

#include "carlogic/ai/ITargetProvider.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

/// Asks for somebody to chase whenever it is asked itself, or only when the last one is gone.
class SimpleTargetProvider final : public ITargetProvider {
public:
    enum class TargetRequestType { IfTargetNotValid, Always };

    explicit SimpleTargetProvider(std::function<Transform*()> targetGetter,
                                  TargetRequestType requestType = TargetRequestType::IfTargetNotValid)
        : targetGetter(std::move(targetGetter)), requestType(requestType) {}
    /// Whoever was set by `SetDefaultTarget`, else the player's car.
    static std::shared_ptr<SimpleTargetProvider> Default();
    static void SetDefaultTarget(Transform* value);

    Transform* GetTarget() override {
        if (!currentTarget || requestType == TargetRequestType::Always) currentTarget = targetGetter();
        return currentTarget;
    }

private:
    std::function<Transform*()> targetGetter;
    TargetRequestType requestType;
    Handle<Transform> currentTarget;
};

}  // namespace Vrumble
