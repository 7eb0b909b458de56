/*
 * Builds amount assets at runtime from any countable reward, and keeps an icon that the plain
 * stored form would lose.
 */
#include "economy/assets/WealthScriptableReward.h"

namespace Vrumble {

DEFINE_TYPE(WealthScriptableReward, BASES(BaseSingleScriptableReward) FIELDS(wealthReward, overrideInfo, customView))

std::shared_ptr<WealthScriptableReward> WealthScriptableReward::Create(const ICountableReward& countable) {
    auto asset = Make<WealthScriptableReward>();
    const auto* same = dynamic_cast<const SerializableWealthReward*>(&countable);
    // Copying through the base type drops what a derived reward adds, such as a custom icon, so
    // the icon is carried over separately below.
    asset->wealthReward = same ? *same : SerializableWealthReward(countable);
    Sprite* icon = countable.GetIcon();
    const bool hasOwnIcon = dynamic_cast<const SerializableWealthReward_CustomIcon*>(same);
    // A custom-icon reward sets the flag even if its icon is null or equals the default one.
    if (hasOwnIcon || (icon && icon != asset->GetIcon())) asset->overrideInfo = OverrideType::Icon;
    asset->customView = OptionedShowable(icon);
    return asset;
}

void WealthScriptableReward::Configure(Sprite* icon, const ILocalizable& description) {
    customView = OptionedShowable(description, icon);
    overrideInfo = OverrideType::All;
}

}  // namespace Vrumble
