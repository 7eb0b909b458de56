/*
 * Turns the assets of a pack into a reward list, gains them one by one and finds an icon for the
 * whole.
 */
#include "economy/assets/ScriptableRewardPack.h"

namespace Vrumble {

DEFINE_TYPE(ScriptableRewardPack, BASES(BaseScriptableReward) FIELDS(rewards, showable))

RewardList ScriptableRewardPack::Rewards() {
    RewardList list;
    for (BaseScriptableReward* reward : rewards)
        if (reward && !dynamic_cast<ScriptableRewardPack*>(reward)) list.push_back(Lend<IReward>(*reward));
    return list;
}

Sprite* ScriptableRewardPack::GetIcon() const {
    if (Sprite* icon = showable.GetIcon()) return icon;
    const BaseScriptableReward* first = rewards.empty() ? nullptr : rewards.front().Get();
    // The comparison with this keeps a pack that lists itself first from asking itself for the
    // icon again and again.
    return first && first != this ? first->GetIcon() : nullptr;
}

void ScriptableRewardPack::Gain() {
    for (const auto& reward : Rewards()) reward->Gain();
}

}  // namespace Vrumble
