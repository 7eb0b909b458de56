#pragma once

#include "engine/events/Stream.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "scoring/rating/RatingRewardsConfig.h"

namespace Vrumble {

class RatingRewardsConfig;

/// Gives both ratings the prizes that the scene names.
class RatingRewardContainer final : public Component, public IRewardsConfigProvider {
    DECLARE_TYPE(RatingRewardContainer)
public:
    Stream<Handle<RatingRewardsConfig>> RequestConfig() const override;

private:
    Handle<RatingRewardsConfig> config;
};

}  // namespace Vrumble
