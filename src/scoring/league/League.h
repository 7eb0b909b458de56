#pragma once

#include <cstdint>
#include <optional>

#include "economy/rewards/ComplexReward.h"
#include "economy/rewards/SerializableWealthReward.h"
#include "economy/rewards/UniqueReward.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// The rules of one league level. Places are counted from 0 here.
struct League {
    DECLARE_RECORD(League)

    /// Winners move up a level.
    bool IndexIsWinner(int placeIndex) const { return placeIndex < maxWinners; }
    const SerializableWealthReward& GetWealthReward(int placeIndex) const;
    /// Adds the top prize for a winner, where the league has one.
    ComplexReward GetFullReward(int placeIndex) const;

    std::int32_t maxWinners = 5;
    SerializableWealthReward championReward;
    SerializableWealthReward awardeeReward;  ///< for the other winners
    SerializableWealthReward contestantReward;
    std::optional<UniqueReward> TopPrize;  ///< only in the top league of a group
};

}  // namespace Vrumble
