#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/input/Touch.h"
#include "engine/math/Vector2.h"
#include "vehicles/driving/IInput.h"

namespace Vrumble {

/// A finger on the left half of the screen steers left, one on the right half right; without fingers, so does the
/// mouse. The arrow keys and WASD do the same, and backwards is "down". A finger that came down on a button, also on
/// one that is switched off, doesn't count until it is lifted.
class ScreenHalvesInput final : public IInput {
public:
    ScreenHalvesInput();

    const char* InputName() const override { return "ScreenHalvesInput"; }
    /// True with two fingers anywhere.
    bool IsDoubleSideTouch() const override;
    float GetMainAxis() const override;
    /// -1 for a place on the left half of the screen, else 1.
    static float GetEventDataAxis(Vector2 screenPosition);

private:
    void NoteTouchesOnButtons();
    bool Steers(const Touch& touch) const;

    std::vector<int> touchesOnButtons;  ///< their ids
    DisposableSet watching;
};

}  // namespace Vrumble
