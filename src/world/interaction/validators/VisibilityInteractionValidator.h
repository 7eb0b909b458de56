#pragma once

#include "engine/graphics/Shape.h"
#include "world/interaction/validators/InteractionValidator.h"

namespace Vrumble {

/// Allows an interaction while any camera sees the object.
class VisibilityInteractionValidator final : public InteractionValidator {
    DECLARE_TYPE(VisibilityInteractionValidator)
public:
    bool IsValid(const Interaction&) const override { return meshRenderer && meshRenderer->IsVisible(); }

protected:
    void OnCreate() override;

private:
    Handle<Shape> meshRenderer;  ///< the first one on or below its object when left out
};

}  // namespace Vrumble
