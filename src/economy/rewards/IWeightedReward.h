#pragma once

#include "core/values/IWeighted.h"
#include "economy/rewards/IReward.h"

namespace Vrumble {

/// A reward that chance picks by its weight.
class IWeightedReward : public virtual IReward, public IWeighted {};
class IShowableWeightedReward : public virtual IShowableReward, public IWeightedReward {};

}  // namespace Vrumble
