#pragma once

#include "world/interaction/InteractionEntry.h"

namespace Vrumble {

/// Decides whether a touch counts.
class IValidator {
public:
    virtual ~IValidator() = default;
    virtual bool IsValid(const Interaction& interaction) const = 0;
};

}  // namespace Vrumble
