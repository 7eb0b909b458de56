#pragma once

#include "vehicles/driving/IInput.h"

namespace Vrumble {

/// A finger on the left half of the screen steers left, one on the right half right. The arrow keys and WASD do the
/// same, and backwards is "down".
class ScreenHalvesInput final : public IInput {
public:
    const char* InputName() const override { return "ScreenHalvesInput"; }
    /// Two fingers anywhere.
    bool IsDoubleSideTouch() const override;
    float GetMainAxis() const override;
};

}  // namespace Vrumble
