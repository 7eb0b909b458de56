#include <gmock/gmock.h>

#include "economy/garage/CarBindedBlueprints.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/RewardTypeExtensions.h"
#include "economy/pipeline/Reward.h"
#include "economy/rewards/SimpleComplexReward.h"
#include "economy/rewards/TargetedRewardToken.h"
#include "economy/rewards/WealthReward.h"
#include "engine/base/Text.h"
#include "vehicles/upgrades/CarUpgradeSettings.h"

using namespace Vrumble;

namespace {

/// "Car.Mamba, 70 Stuff.Blueprints Juggernaut, 5 Money.Gold"
template <class Rewards>
std::string Describe(const Rewards& rewards) {
    std::vector<std::string> texts;
    for (const auto& reward : rewards) {
        const auto& base = dynamic_cast<const IBaseReward&>(*reward);
        std::string text = base.Type()->FullName();
        if (const auto* countable = dynamic_cast<const ICountableReward*>(&base))
            text = std::to_string(countable->Amount()) + " " + text;
        const auto token = TargetedRewardToken::FromBaseReward(base);
        texts.push_back(text + (token.HasTarget() ? " " + token.Target() : ""));
    }
    return Join(texts, ", ");
}

std::shared_ptr<IBaseReward> Car(const std::string& modelName) {
    return RewardTypeExtensions::ToReward(RewardType::FromName_Unique("Car." + modelName));
}
std::shared_ptr<IBaseReward> Some(std::int64_t amount, WealthType& type) {
    return WealthReward::FromType(&type, amount);
}

auto& Blueprints = WealthType::Stuff::Blueprints;
auto& Gold = WealthType::Money::Gold;
auto& Bucks = WealthType::Money::Bucks;

class RewardPipelineTest : public testing::Test {
protected:
    RewardPipelineTest() {
        CarUpgradeSettings::Current().OverwriteFromJson(
            R"({"levelCostProgression": [{"blueprints": 100, "bucks": 10}]})");
    }
};

}  // namespace

TEST_F(RewardPipelineTest, GivesOtherCarsTheBlueprintsOfOneThatIsOwnedAndNearlyFull) {
    Garage::SetBlueprints("Juggernaut", 60);
    Garage::OpenCar("Mamba");
    Garage::SetBlueprints("Mamba", 80);
    EXPECT_EQ(Describe(Reward::GetFullProcessed(RewardList{Car("Mamba"), Some(20, Blueprints), Some(5, Gold)})),
              "70 Stuff.Blueprints Juggernaut, 5 Money.Gold");
}
