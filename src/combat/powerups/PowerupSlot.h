#pragma once

#include <utility>

#include "combat/powerups/Powerup.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// Holds one powerup until somebody wants it used.
class PowerupSlot {
public:
    /// Null when it is empty.
    const Powerup::Pointer& Current() const { return current; }
    bool HasPowerup() const { return current != nullptr; }
    /// What it held before is dropped unused.
    void SetAsCurrent(Powerup::Pointer powerup, Powerup::ActivateOptions activation) {
        options = std::move(activation);
        SetCurrent(std::move(powerup));
    }
    void SetCurrent(Powerup::Pointer powerup) {
        current = powerup;
        valueChanged.Raise(powerup);
    }
    /// Uses the powerup up. Harmless when there is none.
    void Activate() {
        if (!current) return;
        Powerup::Pointer(current)->Activate(options);
        CleanUp();
    }
    void CleanUp() { SetCurrent(nullptr); }

    /// Raised with what it holds now, also with null.
    Event<const Powerup::Pointer&>& ValueChanged() { return valueChanged; }

private:
    Powerup::Pointer current;
    Powerup::ActivateOptions options;
    Event<const Powerup::Pointer&> valueChanged;
};

}  // namespace Vrumble
