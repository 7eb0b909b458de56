#pragma once

#include <algorithm>

#include "core/Vrumble.h"

namespace Vrumble::WeaponSystem {

/// The rounds of one gun.
struct Ammo {
    int clipSize = 0;
    int currentClip = 0;
    int storage = 0;

    bool ClipIsFull() const { return clipSize == currentClip; }
    bool HasAmmoInClip() const { return currentClip > 0; }
    bool HasAmmoToReload() const { return storage > 0; }

    /// Takes a round from the clip, if it has one.
    bool TryShot() {
        if (!HasAmmoInClip()) return false;
        --currentClip;
        return true;
    }
    /// How many of these shots the clip can make.
    int Scoop(int preferred) const { return std::min(preferred, currentClip); }
    void LoadClip() {
        const int moved = std::min(storage, clipSize - currentClip);
        storage -= moved;
        currentClip += moved;
    }
};

}  // namespace Vrumble::WeaponSystem
