/*
 * Builds assets around a car or skin at runtime and decides whether they need an icon of their
 * own.
 */
#include "economy/assets/UniqueScriptableReward.h"

namespace Vrumble {

DEFINE_TYPE(BaseUniqueScriptableReward, BASES(BaseSingleScriptableReward))
DEFINE_TYPE(UniqueScriptableReward, BASES(BaseUniqueScriptableReward) FIELDS(uniqueReward, overrideInfo, customView))

std::shared_ptr<UniqueScriptableReward> UniqueScriptableReward::Create(const UniqueReward& reward) {
    auto asset = Make<UniqueScriptableReward>();
    asset->uniqueReward = reward;
    return asset;
}

std::shared_ptr<UniqueScriptableReward> UniqueScriptableReward::Create(const IUniqueReward& unique) {
    // UniqueReward matches the other overload more closely than its interface does, so this call
    // doesn't come back here.
    if (const auto* same = dynamic_cast<const UniqueReward*>(&unique)) return Create(*same);
    auto asset = Create(UniqueReward::Create(unique));
    Sprite* icon = unique.GetIcon();
    // A null icon, or the one that the asset shows already, leaves overrideInfo at None.
    if (icon && icon != asset->GetIcon()) asset->overrideInfo = OverrideType::Icon;
    asset->customView = OptionedShowable(icon);
    return asset;
}

void UniqueScriptableReward::Configure(Sprite* icon, const ILocalizable& description) {
    customView = OptionedShowable(description, icon);
    overrideInfo = OverrideType::All;
}

}  // namespace Vrumble
