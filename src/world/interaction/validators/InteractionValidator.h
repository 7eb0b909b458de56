#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "world/interaction/IValidator.h"

namespace Vrumble {

/// Base of the conditions that are components, for listeners to name.
class InteractionValidator : public Component, public IValidator {
    DECLARE_TYPE(InteractionValidator)
};

}  // namespace Vrumble
