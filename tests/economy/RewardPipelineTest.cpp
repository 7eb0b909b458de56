/*
 * Checks how raw rewards turn into what a player really gets, given the cars, skins and blueprints
 * in the garage. Small helpers build raw rewards, run them through Reward::GetFullProcessed and
 * write the outcome as one line of text, so a test compares a whole list at once. Garage and Money
 * are shared state which the processing reads, so the garage calls made before a check decide its
 * result. Processing alone pays nothing out; that takes ProcessAndGain or Gain.
 */
#include <gmock/gmock.h>

#include "SetFields.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/display/RewardPreview.h"
#include "economy/garage/CarBindedBlueprints.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/RewardTypeExtensions.h"
#include "economy/pipeline/Reward.h"
#include "economy/pipeline/RewardSettings.h"
#include "economy/rewards/SerializableWealthReward.h"
#include "economy/rewards/SimpleComplexReward.h"
#include "economy/rewards/TargetedRewardToken.h"
#include "economy/rewards/UniqueReward.h"
#include "economy/wallet/Money.h"
#include "engine/assets/Assets.h"
#include "engine/base/Text.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

using namespace Vrumble;

namespace {

using Currency = WealthType::Money;

/// "Car.Mamba, 70 Stuff.Blueprints Juggernaut, 5 Money.Gold"
template <class Rewards>
std::string Describe(const Rewards& rewards) {
    std::vector<std::string> texts;
    for (const auto& reward : rewards) {
        const auto& base = dynamic_cast<const IBaseReward&>(*reward);
        std::string text = base.Type()->FullName();
        if (const auto* countable = dynamic_cast<const ICountableReward*>(&base))
            text = std::to_string(countable->Amount()) + " " + text;
        // Blueprints have the same type name whichever car they are for, so the target has to come
        // from the token. A reward without a target gets no trailing word.
        const auto token = TargetedRewardToken::FromBaseReward(base);
        texts.push_back(text + (token.HasTarget() ? " " + token.Target() : ""));
    }
    return Join(texts, ", ");
}

std::shared_ptr<IBaseReward> Car(const std::string& modelName) {
    return RewardTypeExtensions::ToReward(RewardType::FromName_Unique("Car." + modelName));
}
std::shared_ptr<IBaseReward> Skin(const std::string& name) {
    return RewardTypeExtensions::ToReward(RewardType::FromName_Unique("Skin." + name));
}
std::shared_ptr<IBaseReward> Some(std::int64_t amount, WealthType& type) {
    return WealthReward::FromType(&type, amount);
}

std::string Processed(const RewardList& raw) {
    return Describe(Reward::GetFullProcessed(raw));
}

class RewardPipelineTest : public testing::Test {
protected:
    RewardPipelineTest() {
        // These are the exchange rates behind the numbers in the tests: an owned car becomes 50
        // blueprints, an owned skin 30, and a blueprint or a unit of fuel 10 bucks. With a level
        // cost of 100, a car that holds 100 blueprints takes no more.
        SetFields(RewardSettings::Current(),
                  R"({"carAmend": 50, "skinAmend": 30, "blueprintAmend": 10, "fuelAmend": 10,
                      "allowedBlueprintsGap": 0.5})");
        CarUpgradeSettings::Current().OverwriteFromJson(
            R"({"levelCostProgression": [{"blueprints": 100, "bucks": 10}]})");
    }
};

}  // namespace

TEST_F(RewardPipelineTest, GivesOtherCarsTheBlueprintsOfOneThatIsOwnedAndNearlyFull) {
    Garage::SetBlueprints("Juggernaut", 60);
    Garage::OpenCar("Mamba");
    Garage::SetBlueprints("Mamba", 80);
    // Mamba is owned and becomes 50 blueprints, which join the 20 loose ones. Mamba lacks 20 of
    // its 100 and Juggernaut 40, so Juggernaut gets all 70, although that takes it past 100.
    EXPECT_EQ(Processed({Car("Mamba"), Some(20, WealthType::Stuff::Blueprints), Some(5, Currency::Gold)}),
              "70 Stuff.Blueprints Juggernaut, 5 Money.Gold");
}

TEST_F(RewardPipelineTest, GivesBlueprintsToACarThatComesWithThem) {
    const auto pack = std::make_shared<SimpleComplexReward>(BaseRewardList{
        Car("Mamba"), Some(100, WealthType::Stuff::Blueprints), Some(50, Currency::Bucks), Some(30, Currency::Bucks)});
    // The loose blueprints are bound to the car from the same pack, and the two sums of bucks
    // merge: 50 + 30 = 80.
    EXPECT_EQ(Processed({pack}), "Car.Mamba, 100 Stuff.Blueprints Mamba, 80 Money.Bucks");

    Garage::SetLockStatus("Mamba");
    // 100 blueprints at 10 bucks each make 1000, and the 80 of the pack are added.
    EXPECT_EQ(Processed({pack}), "Car.Mamba, 1080 Money.Bucks") << "a locked car can't use them";

    Garage::OpenCar("Mamba");
    Garage::SetBlueprints("Juggernaut", 99);
    // The owned car gives 50 blueprints on top of the 100 in the pack. Juggernaut lacks just one,
    // so this time they stay with Mamba.
    EXPECT_EQ(Processed({pack}), "150 Stuff.Blueprints Mamba, 80 Money.Bucks");
    EXPECT_EQ(Describe(pack->Content()), "Car.Mamba, 100 Stuff.Blueprints, 50 Money.Bucks, 30 Money.Bucks")
        << "the raw rewards stay as they are";
}

TEST_F(RewardPipelineTest, GivesMoneyForWhatNoCarCanUse) {
    Garage::SetBlueprints("Juggernaut", 100);
    const struct {
        std::shared_ptr<IBaseReward> raw;
        const char* processed;
    } cases[] = {
        {std::make_shared<CarBindedBlueprints>("Juggernaut", 7), "70 Money.Bucks"},
        {Skin("Juggernaut.default"), "Skin.Juggernaut.default"},
        {Some(4, WealthType::Stuff::Fuel), "40 Money.Bucks"},  // new players ride for free
        {Some(4, WealthType::Stuff::Blueprints), "40 Money.Bucks"},
    };
    // Each reward is processed in a list of its own, as equal kinds in one list would merge into
    // one sum.
    for (const auto& each : cases) EXPECT_EQ(Processed({each.raw}), each.processed);
    Some(4, WealthType::Stuff::Blueprints)->Gain();
    // Exactly 40 also shows that the processing above has paid nothing into the wallet.
    EXPECT_EQ(Money::CurrentBucks(), 40) << "also when it is handed over as it is";

    Garage::ObtainSkin("Juggernaut", "default");
    // The skin is exchanged twice: first for 30 blueprints, then, as no car can take them, for 30
    // * 10 bucks.
    EXPECT_EQ(Processed({Skin("Juggernaut.default")}), "300 Money.Bucks");
}

TEST_F(RewardPipelineTest, HandsOverTheRestOfABundleWithAnUnknownKind) {
    const auto unknown = std::make_shared<SerializableWealthReward>(SerializedWealthType("Money.Shells"), 5);
    const auto lost = std::make_shared<UniqueReward>("Car.Nobody");
    // The entries that can't be paid stand before and between the two sums of gold, so giving up
    // at one of them would leave less than 3 + 4.
    Reward::ProcessAndGain(RewardList{unknown, Some(3, Currency::Gold), lost, nullptr, Some(4, Currency::Gold)});
    EXPECT_EQ(Money::Get(Currency::Gold), 7);
}

TEST_F(RewardPipelineTest, PromisesWhatItWouldPay) {
    const auto promised = [](const std::shared_ptr<IShowableReward>& reward) {
        return Describe(ShowableRewardList{RewardPreview::Of(reward)});
    };
    const std::shared_ptr<IShowableReward> car = Car("Mamba"), plans = Some(20, WealthType::Stuff::Blueprints);
    // Compares pointers: a reward that would be paid unchanged is shown as the same object, not as
    // a copy.
    EXPECT_EQ(RewardPreview::Of(car), car);
    EXPECT_EQ(RewardPreview::Of(plans), plans) << "for whichever car";
    Garage::OpenCar("Mamba");
    EXPECT_EQ(promised(car), "50 Stuff.Blueprints Mamba");
    // Now both cars are full, so 50 blueprints for the car become 500 bucks, and the 20 loose ones
    // 200.
    for (const char* model : {"Mamba", "Juggernaut"}) Garage::SetBlueprints(model, 100);
    EXPECT_EQ(promised(car), "500 Money.Bucks");
    EXPECT_EQ(promised(plans), "200 Money.Bucks");

    auto& bag = *Assets::Load<BaseScriptableReward>("Rewards/Supply Bag");
    EXPECT_EQ(RewardPreview::Of(bag.Share()).get(), &bag) << "still holds money";
}
