#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Gives the player another car. That is free, so it has nothing to ask and nothing to show.
class ReviveWindow final : public Component {
    DECLARE_TYPE(ReviveWindow)
public:
    /// Whether the player has learned enough to be revived at all.
    static bool IsAvailable();

    /// Revives at once.
    void Init(const std::function<void()>& onRevive);
    /// Whether it has revived in this ride.
    bool ShowedInThisGame() const { return showedInThisGame; }

private:
    bool showedInThisGame = false;
};

}  // namespace Vrumble
