/*
 * Answers each request for the prizes at once, with the asset assigned to its config field.
 */
#include "scoring/rating/RatingRewardContainer.h"

#include "engine/events/Streams.h"

namespace Vrumble {

DEFINE_TYPE(RatingRewardContainer, BASES(Component) FIELDS(config))

Stream<Handle<RatingRewardsConfig>> RatingRewardContainer::RequestConfig() const {
    return Streams::Return(config);
}

}  // namespace Vrumble
