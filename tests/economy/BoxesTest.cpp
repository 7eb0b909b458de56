/*
 * Tests what reward boxes, car offers and upgrade packs give, mostly by setting up the garage and
 * then looking at the kind and amount of the reward that comes out. Box rules are tried on copies
 * of the car box asset with some fields replaced, and random ones by many draws from a fixed seed.
 * Other tests go through the assets as they stand and make sure that each box can still pay
 * something when all cars are taken.
 */
#include <gmock/gmock.h>

#include <cmath>
#include <map>

#include "GameTest.h"
#include "PlainUpgradeCosts.h"
#include "app/profile/Profile.h"
#include "economy/assets/CarUpgradeReward.h"
#include "economy/assets/RandomCarComplexReward.h"
#include "economy/assets/SimpleRuntimeComplexWealthReward.h"
#include "economy/boxes/BoxRewardSettings.h"
#include "economy/boxes/CarBox.h"
#include "economy/garage/CarSourceSettings.h"
#include "economy/garage/Garage.h"
#include "economy/rewards/SimpleUniqueReward.h"
#include "engine/assets/Assets.h"
#include "engine/math/Random.h"
#include "engine/types/Json.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/rarity/RaritySettings.h"

using namespace Vrumble;
using testing::ElementsAre;

namespace {

class BoxesTest : public GameTest {
protected:
    // The same seed for each test makes the sampled counts below repeat from run to run.
    BoxesTest() { Random::Shared() = Random(7); }

    // The fields are read into a copy, so that other tests which load this asset don't see them.
    static CarBox& Box(std::string_view fields) {
        CarBox& box = *Assets::Copy(*Assets::Load<CarBox>("Rewards/Car Box"));
        PlainJson::ReadInto(fields, box);
        return box;
    }

    // The closed car is only passed over, not locked, so it must not be open beforehand; it gets
    // its blueprints like the others. A name that no car has opens them all.
    static void OpenAllBut(const std::string& closed, std::int64_t blueprints) {
        for (const auto& [modelName, car] : VehicleCatalogue::PlayableVehicles()) {
            if (modelName != closed) Garage::OpenCar(modelName);
            Garage::SetBlueprints(modelName, blueprints);
        }
    }
};

// Gives an empty string for a null reward, for one that is no IBaseReward and for one without a
// type, so callers can compare the result without checking first.
std::string Kind(const IReward* reward) {
    const auto* base = dynamic_cast<const IBaseReward*>(reward);
    return base && base->Type() ? base->Type()->FullName() : "";
}

}  // namespace

TEST_F(BoxesTest, LooksThroughTheCategoriesFromADrawnOne) {
    // The chances are weights: 6, 3 and 1 add up to 10, so Rare has 3 / 10 = 0.3. After the drawn
    // category come the later ones in the list, then the earlier ones, nearest first: Rare leads
    // to Epic and then back to Common.
    const CarBox& box =
        Box(R"({"categories": [{"rarityName": "Common", "chance": 6}, {"rarityName": "Rare", "chance": 3},
                                               {"rarityName": "Epic", "chance": 1}]})");
    std::map<std::vector<std::string>, int> orders;
    for (int i = 0; i < 10000; ++i) ++orders[box.RollRandomAndSequenceNames()];
    // This has to come before the lookups, since operator[] would add an order that never came up.
    EXPECT_EQ(orders.size(), 3u);
    // With 10000 draws at 0.6 the standard deviation is about 49, so a margin of 200 is some four
    // times that.
    EXPECT_NEAR((orders[{"Common", "Rare", "Epic"}]), 6000, 200);
    EXPECT_NEAR((orders[{"Rare", "Epic", "Common"}]), 3000, 200);
    EXPECT_NEAR((orders[{"Epic", "Rare", "Common"}]), 1000, 200);
    EXPECT_FLOAT_EQ(box.GetRarityChance(*RaritySettings::Current().FromName("Rare")), 0.3f);
    EXPECT_TRUE(Box(R"({"categories": []})").RollRandomAndSequenceCars().empty());
}

TEST_F(BoxesTest, TellsTheOddsThatThePlayerHas) {
    const CarBox& box = *Assets::Load<CarBox>("Rewards/Car Box");
    const auto odds = [&] {
        std::vector<int> chances;
        for (const char* name : {"Common", "Rare", "Epic"})
            chances.push_back(int(std::lround(100 * box.GetRarityChance(*RaritySettings::Current().FromName(name)))));
        return chances;
    };
    const auto open = [](const char* rarity) {
        for (const std::string& model : VehicleCatalogue::GroupedByRarity().at(rarity)) Garage::OpenCar(model);
    };
    EXPECT_THAT(odds(), ElementsAre(60, 30, 10));
    open("Common");
    // The 60 of Common pass to the next category with a car left: Rare has 30 + 60 = 90. When Epic
    // is used up too, its 10 go back to Rare.
    EXPECT_THAT(odds(), ElementsAre(0, 90, 10));
    open("Epic");
    EXPECT_THAT(odds(), ElementsAre(0, 100, 0));
}

TEST_F(BoxesTest, GivesCarsThenBlueprintsThenSomethingElse) {
    CarBox& box = Box(R"({"categories": [{"rarityName": "Epic", "chance": 1}], "blueprintsAmend": 50})");
    std::map<std::string, int> cars;
    for (int i = 0; i < 100; ++i) ++cars[Kind(box.OpenReward().get())];
    EXPECT_TRUE(cars.contains("Car.Loverboy") && cars.contains("Car.Molerat"));
    EXPECT_FALSE(cars.contains("Car.Truckster")) << "it is sold for gold";

    // Now no car is left to win, and Truckster, one short of 900, is the only one that can still
    // use blueprints. It gets the full 50 of blueprintsAmend, not just the missing one.
    OpenAllBut("", 900);
    Garage::SetBlueprints("Truckster", 899);
    const auto blueprints = std::dynamic_pointer_cast<CarBindedBlueprints>(box.OpenReward());
    ASSERT_TRUE(blueprints);
    EXPECT_EQ(blueprints->Target(), "Truckster");
    EXPECT_EQ(blueprints->Amount(), 50);

    // At 900 it needs nothing more either, and the box falls back to gold.
    Garage::SetBlueprints("Truckster", 900);
    EXPECT_EQ(Kind(box.OpenReward().get()), "Money.Gold");
}

/// The player's first car is common, but nothing that can be won.
TEST_F(BoxesTest, MayGiveCarsThatThePlayerHas) {
    CarBox& box = Box(R"({"categories": [{"rarityName": "Common", "chance": 1}], "rollPriority": 1})");
    OpenAllBut("", 900);
    Garage::SetBlueprints("Juggernaut", 0);
    EXPECT_EQ(Kind(box.OpenReward().get()), "Money.Gold");
    // Loo is already open, but as it can use blueprints again, the box gives it as a car.
    Garage::SetBlueprints("Loo", 0);
    EXPECT_EQ(Kind(box.OpenReward().get()), "Car.Loo");
}

TEST_F(BoxesTest, FillsBoxesUpToTheirBudget) {
    BoxRewardSettings& settings = BoxRewardSettings::Current();
    PlainJson::ReadInto(R"({ "mediumBoxOptions": { "multiplier": 2, "uniqueDropChance": 0.05 },
                             "greatBoxOptions": { "multiplier": 3, "uniqueDropChance": 0.05 } })",
                        settings);
    const struct {
        const WealthType::Box& box;
        int multiplier;
    } cases[] = {{WealthType::Box::Small, 1}, {WealthType::Box::Medium, 2}, {WealthType::Box::Great, 3}};
    // Only the medium and great boxes were changed above; the small one runs with its own options
    // and must never hold a car.
    for (const auto& [box, multiplier] : cases) {
        std::map<std::string, std::int64_t> most;
        int cars = 0;
        for (int i = 0; i < 2000; ++i) {
            std::map<std::string, std::int64_t> content;
            for (const auto& reward : settings.CalculateBoxReward(box)) {
                const auto* countable = dynamic_cast<const ICountableReward*>(reward.get());
                // Whatever can't be counted is taken for a car.
                countable ? content[Kind(reward.get())] += countable->Amount() : ++cars;
            }
            // Costs are in bucks, with a blueprint at 2 and gold at 10. Reading through operator[]
            // also adds the missing kinds with 0.
            const std::int64_t cost =
                content["Money.Bucks"] + 2 * content["Stuff.Blueprints"] + 10 * content["Money.Gold"];
            EXPECT_LE(cost, 75 * multiplier);
            for (const auto& [kind, amount] : content) most[kind] = std::max(most[kind], amount);
        }
        // These are the largest amounts seen in any one box. For a small box they cost 60, 40 and
        // 40, each within 75 but not all together, so a box can't reach every peak at once.
        EXPECT_EQ(most["Money.Bucks"], 60 * multiplier);
        EXPECT_EQ(most["Stuff.Blueprints"], 20 * multiplier);
        EXPECT_EQ(most["Money.Gold"], 4 * multiplier);
        // A chance of 0.05 over 2000 boxes makes 100 cars on average, with a standard deviation of
        // about 10.
        EXPECT_NEAR(cars, multiplier == 1 ? 0 : 100, multiplier == 1 ? 0 : 40) << box.FullName();
    }
}

/// The boxes as designers have made them.
TEST_F(BoxesTest, HoldOnlyWhatExists) {
    for (const auto& goods : BoxRewardSettings::Current().Weighted())
        EXPECT_TRUE(goods.Type()) << goods.reward.TypeName();
    EXPECT_GE(BoxRewardSettings::Current().IndexOfBlueprints(), 0);
    for (const WealthType::Box* box : {&WealthType::Box::SmallAds, &WealthType::Box::BigAds})
        EXPECT_GT(BoxExtensions::CreateContent(*box).size(), 1u);

    OpenAllBut("", 900);
    // Counted so that the rarity check can't pass merely because no car box was found.
    int carBoxes = 0;
    for (RewardBoxAsset* asset : Assets::LoadAll<RewardBoxAsset>("Rewards")) {
        EXPECT_TRUE(asset->OpenReward()) << asset->Path();  // also when there is no car left
        const auto* box = dynamic_cast<const CarBox*>(asset);
        if (!box) continue;
        ++carBoxes;
        for (const std::string& rarity : box->RollRandomAndSequenceNames())
            EXPECT_TRUE(VehicleCatalogue::GroupedByRarity().contains(rarity)) << rarity << " in " << box->Path();
    }
    EXPECT_GT(carBoxes, 0);
}

TEST_F(BoxesTest, RefusesGoodsThatCostNothing) {
    BoxRewardSettings& settings = *Assets::Copy(BoxRewardSettings::Current());
    // One list has no goods at all and the other a single entry of weight 0; in both cases the
    // call has to throw rather than return a box.
    PlainJson::ReadInto(R"({"weighted": []})", settings);
    EXPECT_THROW(settings.CalculateBoxReward(75, 1, 1), InvalidOperationError);
    PlainJson::ReadInto(R"({"weighted": [{"weight": 0}]})", settings);
    EXPECT_THROW(settings.CalculateBoxReward(75, 1, 1), InvalidOperationError);
}

TEST_F(BoxesTest, KnowsTheCarsThatMissionsPay) {
    CarSourceSettings::MissionRewards() = [] {
        const auto kind = [](const char* name) {
            return std::make_shared<SimpleUniqueReward>(RewardType::FromName_Unique(name));
        };
        // The list mixes in a null, an unknown car, a kind that is no car and a pack with cars
        // inside. Mamba comes twice but is expected once, and the order is that of first
        // appearance.
        return RewardList{kind("Car.Mamba"), nullptr, kind("Car.nobody"), kind("empty"),
                          ScriptableRewardFactory::CreateRuntimeWealths({kind("Car.Loo"), kind("Car.Mamba")})};
    };
    EXPECT_THAT(CarSourceSettings::Current().MissionCars(), ElementsAre("Mamba", "Loo"));
}

TEST_F(BoxesTest, OffersTheSameCarAsLongAsTheOfferLasts) {
    const auto offered = [](DateTime dueTime) {
        // The due time decides which car is offered, and a new reward is built on each call, so
        // equal answers can't come from a kept object.
        Profile::Session().actualOffer.firstOfferData.dueTime = dueTime.ticks;
        const auto reward = RandomCarComplexReward::Create({});
        reward->RefreshReward();
        return reward->MainReward() ? Kind(reward->MainReward().get()) : "";
    };
    const DateTime day(2026, 3, 1);
    std::map<std::string, int> cars;
    for (int i = 0; i < 100; ++i) {
        const std::string car = offered(day + TimeSpan::FromDays(i));
        EXPECT_EQ(offered(day + TimeSpan::FromDays(i)), car);
        ++cars[car];
    }
    EXPECT_EQ(cars.size(), VehicleCatalogue::PlayableVehicles().size() - 1) << "all but the first one";
    // With one car left closed there is only one choice; once that is open too, there is no main
    // reward and the answer is empty.
    OpenAllBut("Loo", 0);
    EXPECT_EQ(offered(day), "Car.Loo");
    Garage::OpenCar("Loo");
    EXPECT_EQ(offered(day), "");
}

TEST_F(BoxesTest, PacksWhatACarNeedsForAllUpgrades) {
    UsePlainUpgradeCosts();
    Garage::SetBlueprints("Mamba", 400);
    const auto some = CarUpgradeReward::CreateUpgradeBasis("Mamba", 0.3f);
    // Mamba holds 400 of the 1000 blueprints and needs 600 more, while Loo holds none and needs
    // all 1000. The second argument, 0.3 or 3, doesn't scale this number.
    EXPECT_EQ(some.blueprintAmount, 600);
    EXPECT_EQ(some.goldAmount, 130);
    EXPECT_EQ(some.bucksAmount, 8470);
    const auto all = CarUpgradeReward::CreateUpgradeBasis("Loo", 3);
    EXPECT_EQ(all.blueprintAmount, 1000);
    EXPECT_EQ(all.goldAmount, 10);
}
