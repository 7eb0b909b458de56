/*
 * Wraps one reward asset; the container base asks `Contained` for it whenever text, icon or gain
 * is wanted.
 */
#include "economy/assets/NamedRewardAsset.h"

namespace Vrumble {

DEFINE_TYPE(NamedRewardAsset,
            BASES(RewardContainerAsset) FIELD_AS("_name", givenName) FIELD_AS("_containedAsset", containedAsset))

std::shared_ptr<NamedRewardAsset> NamedRewardAsset::Create(BaseScriptableReward& reward) {
    auto asset = Make<NamedRewardAsset>();
    asset->containedAsset = &reward;
    return asset;
}

}  // namespace Vrumble
