#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// One way in which the player steers.
class IInput {
public:
    virtual ~IInput() = default;

    /// How the console calls it.
    virtual const char* InputName() const = 0;
    /// Left and right at once.
    virtual bool IsDoubleSideTouch() const = 0;
    /// -1 is full left, 1 full right.
    virtual float GetMainAxis() const = 0;
};

}  // namespace Vrumble
