#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// A car of the older kind.
class CarBehaviour {
public:
    /// Writes out what waits in the log of such cars. Nothing writes to it yet.
    static void ReleaseLog() {}
};

}  // namespace Vrumble
