#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"

namespace Vrumble {

/// Follows the player's car.
class IPlayerMoveListener {
public:
    virtual ~IPlayerMoveListener() = default;
    virtual void OnPlayerMove(Vector3 position) = 0;
};

}  // namespace Vrumble
