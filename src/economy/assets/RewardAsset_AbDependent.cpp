/*
 * Chooses between two reward assets by an A/B condition, which `Contained` checks on each call, so
 * the inherited text, icon and gain follow its current state. Nesting is refused in two places:
 * with an exception when code makes the asset, and with a console error on use, as the fields can
 * also be filled without `FromRewardAsset`.
 */
#include "economy/assets/RewardAsset_AbDependent.h"

#include "engine/base/Error.h"
#include "engine/platform/Console.h"

namespace Vrumble {

DEFINE_TYPE(RewardAsset_AbDependent, BASES(RewardContainerAsset) FIELD_AS("_rewardDefault", rewardDefault)
                                         FIELD_AS("_rewardAlternative", rewardAlternative)
                                             FIELD_AS("_conditionToAlternativeReward", conditionToAlternativeReward))

std::shared_ptr<RewardAsset_AbDependent> RewardAsset_AbDependent::FromRewardAsset(BaseScriptableReward& reward) {
    if (dynamic_cast<RewardAsset_AbDependent*>(&reward))
        throw NotSupportedError("assign ab dependent reward as part of another ab dependent is not supported!");
    auto asset = Make<RewardAsset_AbDependent>();
    asset->rewardDefault = &reward;
    return asset;
}

BaseScriptableReward* RewardAsset_AbDependent::Contained() const {
    BaseScriptableReward* actual = conditionToAlternativeReward.IsAbStatusMatch() ? rewardAlternative : rewardDefault;
    // A null choice fails the cast, too, and is returned as it is.
    if (!dynamic_cast<RewardAsset_AbDependent*>(actual)) return actual;
    Console::Error("use ab dependent reward asset as part of ab dependent reward is forbidden!");
    return nullptr;
}

}  // namespace Vrumble
