/*
 * Passes text, icon and gain on to the reward that a subclass returns from `Contained`; null means
 * empty text, no icon and no gain.
 */
#include "economy/assets/RewardContainerAsset.h"

namespace Vrumble {

DEFINE_TYPE(RewardContainerAsset, BASES(BaseScriptableReward))

std::shared_ptr<IReward> RewardContainerAsset::GetReward() {
    // Asked once per use and kept, since a subclass may answer differently next time.
    BaseScriptableReward* contained = Contained();
    return contained ? Lend<IReward>(*contained) : nullptr;
}

std::string RewardContainerAsset::Info() const {
    const BaseScriptableReward* contained = Contained();
    return contained ? contained->Info() : "";
}

Sprite* RewardContainerAsset::GetIcon() const {
    const BaseScriptableReward* contained = Contained();
    return contained ? contained->GetIcon() : nullptr;
}

void RewardContainerAsset::Gain() {
    if (BaseScriptableReward* contained = Contained()) contained->Gain();
}

}  // namespace Vrumble
