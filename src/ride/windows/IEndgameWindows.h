#pragma once

#include <functional>

#include "core/Vrumble.h"

namespace Vrumble {

/// What stands between a crash and the end of the ride. A component of the ride's scene.
class IEndgameWindows {
public:
    virtual ~IEndgameWindows() = default;
    /// Runs exactly one of the two, at once or after the player has decided.
    virtual void OnPlayerCarDestroyed(std::function<void()> onRevive, std::function<void()> onCancel) = 0;
};

}  // namespace Vrumble
