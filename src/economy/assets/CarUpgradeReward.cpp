/*
 * Works out a pack of bucks, blueprints and gold for one car from the upgrade settings and the
 * player's garage. `Content` takes the amounts from `CreateUpgradeBasis`, turns them into rewards,
 * appends the designer's additional ones and keeps the list, so blueprints gained later don't
 * change it.
 */
#include "economy/assets/CarUpgradeReward.h"

#include <algorithm>

#include "core/names/NameAnnotation.h"
#include "economy/assets/BaseSingleScriptableReward.h"
#include "economy/assets/SimpleRuntimeComplexWealthReward.h"
#include "economy/garage/Garage.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

DEFINE_TYPE(CarUpgradeReward,
            BASES(BaseComplexScriptableReward) NAMED_FIELD(modelName, RewardTypePopup("GetAllCarNames"))
                FIELDS(goldPerBlueprint, _additionalRewards))

BaseRewardList CarUpgradeReward::UpgradeRewardTriade::GetRewards(const std::string& modelName) const {
    BaseRewardList rewards;
    // Tests for more than zero, not for nonzero: the blueprint amount is negative when the player
    // owns more than the upgrades take.
    if (bucksAmount > 0) rewards.push_back(std::make_shared<BaseCountableReward>(GetBucksReward()));
    if (blueprintAmount > 0) rewards.push_back(std::make_shared<CarBindedBlueprints>(GetBlueprintsReward(modelName)));
    if (goldAmount > 0) rewards.push_back(std::make_shared<BaseCountableReward>(GetGoldReward()));
    return rewards;
}

std::shared_ptr<SimpleRuntimeComplexWealthReward> CarUpgradeReward::UpgradeRewardTriade::ToScriptableReward(
    const std::string& modelName) const {
    return ScriptableRewardFactory::CreateRuntimeWealths(GetRewards(modelName));
}

CarUpgradeReward::UpgradeRewardTriade CarUpgradeReward::CreateUpgradeBasis(const std::string& modelName,
                                                                           float goldPerBlueprint) {
    const CarUpgradeSettings& settings = CarUpgradeSettings::Current();
    const Garage::CarInfo* car = Garage::GetCarInfo(modelName);
    const std::int64_t owned = car ? car->blueprints : 0;
    constexpr double MostGold = 1e15;
    // Clamped while still a double, because casting one beyond the range of int64 is undefined.
    const auto gold = std::int64_t(std::clamp(double(owned) * double(goldPerBlueprint), 0., MostGold));
    // Gold goes up to the next ten, even from a full ten: 25 blueprints at 3 make 75 and give 80,
    // 80 gives 90, and 0 gives 10.
    return {.goldAmount = gold / 10 * 10 + 10,
            .bucksAmount = settings.GetTotalBucksToFullUpgrade(),
            .blueprintAmount = settings.GetMaxTotalBlueprints() - owned};
}

BaseRewardList& CarUpgradeReward::Content() {
    // With gold at 10 or more, a filled list is not empty, so this runs once.
    if (cachedRewards.empty()) {
        cachedRewards = CreateUpgradeBasis(modelName, float(goldPerBlueprint)).GetRewards(modelName);
        for (BaseSingleScriptableReward* reward : _additionalRewards)
            if (reward) cachedRewards.push_back(Lend<IBaseReward>(*reward));
    }
    return cachedRewards;
}

}  // namespace Vrumble
