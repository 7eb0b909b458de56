#pragma once

#include "core/Vrumble.h"
#include "engine/events/Streams.h"

namespace Vrumble {

/// Shows players what they got. Nobody shows anything yet; who does raises `RewardShown`.
class RewardShower {
public:
    static Event<>& RewardShown() {
        static auto& shown = *new Event<>();
        return shown;
    }
    /// Sends each time that the player has seen a bundle of rewards.
    static Stream<Unit> ObserveEveryReward() { return Streams::From(RewardShown()); }
};

}  // namespace Vrumble
