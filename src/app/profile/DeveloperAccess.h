#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// Whether the player may open the developer console: for this run, or on this device for good.
class DeveloperAccess {
public:
    static bool HasAccess();
    /// The device's own id is stored as the pass.
    static bool HasPersistentAccess();

    static void GrantSessionAccess();
    /// Returns whether the pass is new.
    static bool GrantPersistentAccess();
    /// Returns whether there was a pass.
    static bool ResetAccess();

    /// Opens the console to who has a pass of this device, and throws away one of another.
    static void CheckStoredPass();
};

}  // namespace Vrumble
