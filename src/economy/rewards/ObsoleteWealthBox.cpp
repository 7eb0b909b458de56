/*
 * Gain registers the box in the wallet without drawing anything; OpenReward draws the content and
 * returns it, leaving it to the caller to gain.
 */
#include "economy/rewards/ObsoleteWealthBox.h"

#include "economy/boxes/BoxRewardSettings.h"
#include "economy/rewards/SimpleComplexReward.h"
#include "economy/wallet/Money.h"

namespace Vrumble {

void ObsoleteWealthBox::Gain() {
    Money::RegisterBox(*type);
}

std::shared_ptr<IReward> ObsoleteWealthBox::OpenReward() {
    return std::make_shared<SimpleComplexReward>(BoxRewardSettings::Current().CalculateBoxReward(*type));
}

}  // namespace Vrumble
