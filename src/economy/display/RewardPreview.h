#pragma once

#include <memory>

#include "economy/rewards/IReward.h"

/// Shows rewards before they are given.
namespace Vrumble::RewardPreview {

/// The reward itself as long as this player would get what heads it; else what would come in its place. Null for null.
/// Draws and hands over nothing. The answer may change with the garage.
std::shared_ptr<IShowableReward> Of(std::shared_ptr<IShowableReward> reward);

}  // namespace Vrumble::RewardPreview
