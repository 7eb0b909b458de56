#pragma once

#include <cstdint>
#include <memory>

#include "economy/rewards/WealthReward.h"

namespace Vrumble::WealthTypeExtensions {

/// Null without a kind.
inline std::shared_ptr<WealthReward> ToReward(WealthType* type, std::int64_t amount) {
    return WealthReward::FromType(type, amount);
}
/// Hands so much of it to the player.
inline void Put(WealthType& type, std::int64_t value) {
    type.Gain(value);
}

}  // namespace Vrumble::WealthTypeExtensions
