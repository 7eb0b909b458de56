#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"

namespace Vrumble {

/// Knows where cars could be placed.
class IPositionBunchProvider {
public:
    virtual ~IPositionBunchProvider() = default;
    /// The points near the player at this moment.
    virtual std::vector<Vector3> GetPoints() const = 0;
};

}  // namespace Vrumble
