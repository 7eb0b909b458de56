/*
 * Checks the economy's assets and settings as a whole, so that new data can't leave a gap
 * unnoticed. Wealth kinds need an icon and a text, reward assets have to be valid and show a
 * picture, and the upgrade and fuel settings have to agree with themselves.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <set>

#include "core/localization/Localizer.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/pipeline/RewardValidator.h"
#include "economy/rewards/IRewardPack.h"
#include "economy/wallet/FuelSettings.h"
#include "engine/assets/Assets.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

using namespace Vrumble;

namespace {

/// Whether the reward or something in it has a picture.
bool HasPicture(BaseScriptableReward& reward) {
    if (reward.GetIcon()) return true;
    auto* complex = dynamic_cast<IComplexReward*>(&reward);
    // A reward that holds no others gives a null cast and so false. Only the direct parts are
    // asked, not what they may contain in turn.
    return complex && std::ranges::any_of(complex->Content(), [](const auto& part) { return part->GetIcon(); });
}

}  // namespace

TEST(EconomyDataTest, EveryCountableKindHasAnIconAndAName) {
    for (const WealthType* type : WealthType::All()) {
        EXPECT_TRUE(type->GetIcon()) << type->FullName();
        EXPECT_TRUE(Localizer::HasKey(type->TextKey())) << type->FullName();
    }
}

TEST(EconomyDataTest, EveryRewardAssetLeadsToRewards) {
    std::set<std::string_view> classes;
    for (BaseScriptableReward* asset : Assets::LoadAll<BaseScriptableReward>("Rewards")) {
        // The class names are collected for the second loop, which looks for reward classes
        // without an asset.
        classes.insert(asset->GetType().name);
        EXPECT_TRUE(RewardValidator().IsValid(asset)) << asset->Path();
        EXPECT_TRUE(HasPicture(*asset)) << asset->Path();
    }
    for (const TypeInfo* type : AllTypes()) {
        const bool isMadeByCode = type->name == "SimpleRuntimeComplexWealthReward";
        // Types that can't be created are left out, as no asset could be of such a class.
        const bool isForDesigners = type->create && type->Is(TypeOf<BaseScriptableReward>()) && !isMadeByCode;
        EXPECT_TRUE(!isForDesigners || classes.contains(type->name)) << "no asset of " << type->name;
    }
}

TEST(EconomyDataTest, EveryUpgradeThatAsksForBlueprintsCanBeTaken) {
    const CarUpgradeSettings& settings = CarUpgradeSettings::Current();
    // The largest total has to match the cost asked one level below the top: with a top level of
    // 5, that of level 4.
    EXPECT_EQ(settings.GetMaxTotalBlueprints(), settings.GetUpgradeCost(settings.MaxLevel() - 1).blueprints);
}

TEST(EconomyDataTest, ARideIsWorthWaitingFor) {
    for (const FuelSettings* settings : {&FuelSettings::ProSettings(), &FuelSettings::DevSettings()}) {
        EXPECT_GE(settings->MaxValue(), settings->RideCost());
        // A single advert has to restore enough for at least one ride.
        EXPECT_GE(settings->AdsRestorValue(), float(settings->RideCost()));
        EXPECT_GT(settings->RestorValue(), 0);
        EXPECT_GT(settings->RestoreTime(), 0);
    }
}
