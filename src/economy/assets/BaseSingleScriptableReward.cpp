/*
 * Decides separately for text and icon whether the content or the designer's showable supplies it;
 * a subclass that sets either flag needs a non-null `Overrider`.
 */
#include "economy/assets/BaseSingleScriptableReward.h"

namespace Vrumble {

DEFINE_TYPE(BaseSingleScriptableReward, BASES(BaseScriptableReward))

std::string BaseSingleScriptableReward::Info() const {
    return Has(OverrideInfo(), OverrideType::Info) ? Overrider()->Info() : Content().Info();
}

Sprite* BaseSingleScriptableReward::GetIcon() const {
    return Has(OverrideInfo(), OverrideType::Icon) ? Overrider()->GetIcon() : Content().GetIcon();
}

}  // namespace Vrumble
