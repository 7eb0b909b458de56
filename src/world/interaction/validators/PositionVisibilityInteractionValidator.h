#pragma once

#include "engine/scene/Handle.h"
#include "world/interaction/validators/InteractionValidator.h"

namespace Vrumble {

/// Holds while the ride camera has a place in view.
class PositionVisibilityInteractionValidator final : public InteractionValidator {
    DECLARE_TYPE(PositionVisibilityInteractionValidator)
public:
    bool IsValid(const Interaction&) const override;

private:
    Handle<Transform> transformToCheck;  ///< its own when left out
};

}  // namespace Vrumble
