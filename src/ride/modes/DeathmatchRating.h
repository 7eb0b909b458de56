#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// Who is ahead in a deathmatch. So far only what the ride asks of it.
class DeathmatchRating {
public:
    /// Keeps the standings of this moment for the results.
    void PrepareGameOverStats() {}
};

}  // namespace Vrumble
