/*
 * Looks the kind up afresh by the stored name at each call, so a new name from SetRewardName
 * counts at once. For a name of no kind, the text is empty and the pictures are null.
 */
#include "economy/rewards/UniqueReward.h"

#include "core/names/NameAnnotation.h"
#include "economy/kinds/RewardTypeExtensions.h"

namespace Vrumble {

DEFINE_TYPE(UniqueReward, NAMED_FIELD(rewardName, RewardTypePopup("GetAllUniquesNames").OrNone()))
DEFINE_TYPE(UniqueReward_CustomInfo, BASES(UniqueReward) FIELDS(overrideIcon, icon, overrideInfo, customInfo))

std::string UniqueReward::Info() const {
    const UniqueRewardType* type = Type();
    return type ? type->GetInfo() : "";
}

Sprite* UniqueReward::GetIcon() const {
    const UniqueRewardType* type = Type();
    return type ? type->GetIcon() : nullptr;
}

// Comes from the kind even in UniqueReward_CustomInfo, which replaces only text and icon.
Sprite* UniqueReward::GetMiniature() const {
    const UniqueRewardType* type = Type();
    return type ? type->GetMiniature() : nullptr;
}

void UniqueReward::Gain() {
    if (!RewardTypeExtensions::AlreadyGained(*this)) Type()->Gain();
}

}  // namespace Vrumble
