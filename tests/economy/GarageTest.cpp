/*
 * Tests the garage: which cars are open, used, upgraded or crashed, what of this reaches the save
 * file, and how blueprints are shared among cars. Changes go through the static Garage functions,
 * and many results are compared with a second Wealth loaded from storage, which shows what was
 * really saved. The later tests cover the sharing, first as plain arithmetic and then with cars
 * that need more or fewer blueprints.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "core/storage/SaveLoader.h"
#include "economy/garage/CarDistributor.h"
#include "economy/pipeline/Reward.h"
#include "economy/rewards/WealthReward.h"
#include "economy/wallet/Wealth.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

using namespace Vrumble;
using Status = Garage::CarInfo::Status;
using testing::ElementsAre;
using testing::Pair;

namespace {

/// What the game would find after a restart.
std::unique_ptr<Wealth> Restarted() {
    // Loads a separate object and leaves the one the game works with untouched, so the two can be
    // compared.
    return Wealth::Load();
}

// The record is returned by value because the loaded Wealth is gone when the function ends. A car
// that was never saved makes at() throw, which fails the test.
Garage::CarInfo Stored(const std::string& modelName) {
    return Restarted()->GetGarage().Cars().at(modelName);
}

}  // namespace

class GarageTest : public GameTest {};

TEST_F(GarageTest, GivesNewPlayersOneCarReadyToDrive) {
    EXPECT_EQ(Garage::GetCarCount(), 1);
    EXPECT_TRUE(Garage::IsLastUsed("Juggernaut"));
    EXPECT_TRUE(Garage::GetCarInfo("Juggernaut")->IsUsed());
    EXPECT_EQ(Garage::GetLastSkin("Juggernaut"), "default");
    EXPECT_FALSE(Garage::HasUpgradedCar());
    EXPECT_EQ(Garage::GetSkinInfo("Mamba").lastUsed, "");
    EXPECT_EQ(Garage::GetCurrentLevel("Mamba"), 1);
}

TEST_F(GarageTest, TellsAndStoresEveryOpening) {
    std::vector<std::string> opened;
    const Disposable subscription = Garage::ObserveCarOpening().Subscribe([&](const Garage::NamedCarInfo& car) {
        // The new status has to be in the file by the time observers are told, so saving comes
        // before the notice.
        EXPECT_EQ(Stored(car.ModelName()).currentStatus, car.info->currentStatus);
        opened.push_back(car.ModelName());
    });
    Garage::AddBlueprints("Mamba", 7);
    EXPECT_FALSE(Garage::IsCarOpened("Mamba"));

    Garage::OpenCar("Mamba");
    Garage::SetAsLastUsed("Mamba");
    // Opening an open car again is told again, but must not set its status back from Used.
    Garage::OpenCar("Mamba");
    EXPECT_THAT(opened, ElementsAre("Mamba", "Mamba"));
    EXPECT_EQ(Stored("Mamba").currentStatus, Status::Used);
    EXPECT_EQ(Stored("Mamba").blueprints, 7);
    EXPECT_EQ(Restarted()->GetGarage().LastUsedCar(), "Mamba");
}

TEST_F(GarageTest, KeepsSkinsByName) {
    Garage::ObtainSkin("Mamba", "midnight");
    Garage::ObtainSkin("Mamba", "midnight");
    EXPECT_THAT(Stored("Mamba").skinInfo.owned, ElementsAre("midnight"));
    EXPECT_EQ(Stored("Mamba").skinInfo.lastUsed, "midnight");
    EXPECT_FALSE(SkinInfoExtensions::IsObtainedByPlayer(SkinInfo("Mamba", "midnight")));  // the car is locked
    Garage::OpenCar("Mamba");
    // Only the first two parts name the car and the skin; the third doesn't matter here.
    EXPECT_TRUE(SkinInfoExtensions::IsObtainedByPlayer(SkinInfo::Parse("Mamba.midnight.x")));
    Garage::SetAsLastUsed("Mamba");
    EXPECT_EQ(Garage::GetLastSkin("Mamba"), "midnight");
}

/// Changes that save nothing reach the file with the next one that does.
TEST_F(GarageTest, SavesOnlyWhatItPromises) {
    // The level 4 is saved at once. LockCars takes it back to 1 and the question about Sandy adds
    // a record, but both stay in memory until the crash of Juggernaut saves everything.
    Garage::SetLevel("Mamba", 4);
    Garage::LockCars({"Mamba"});
    Garage::CarInfo* made = nullptr;
    EXPECT_EQ(Garage::GetCurrentLevel("Sandy", made), 1);
    EXPECT_EQ(Stored("Mamba").level, 4);
    EXPECT_FALSE(Restarted()->GetGarage().Cars().contains("Sandy"));
    Garage::Crashed("Juggernaut");
    EXPECT_EQ(Stored("Mamba").level, 1);
    EXPECT_TRUE(Restarted()->GetGarage().Cars().contains("Sandy"));
}

TEST_F(GarageTest, ReadsDamagedFiles) {
    // A car without a list of skins, and a selected car that is locked.
    SaveLoader::SaveText(Wealth::kFileName, R"({"Garage": {"cars": {
        "Juggernaut": {"CurrentStatus": -1}, "Loo": {"CurrentStatus": 0, "SkinInfo": {"LastUsed": "x", "Owned": null}}},
        "LastUsedCar": "Juggernaut"}})");
    // Juggernaut is selected but locked with status -1, so the choice moves to Loo, the only open
    // car.
    EXPECT_EQ(Wealth::Total().GetGarage().LastUsedCar(), "Loo");
    // Having been used last doesn't make a skin owned, and the null list counts as empty but can
    // still be added to.
    EXPECT_FALSE(Garage::GetSkinInfo("Loo").IsOwned("x"));
    Garage::ObtainSkin("Loo", "x");
    EXPECT_TRUE(Garage::GetSkinInfo("Loo").IsOwned("x"));

    Garage::SetLockStatus("Loo");
    // Both cars are locked now, so no car can be selected.
    Wealth::Total().GetGarage().ResetSelectedCar();
    EXPECT_EQ(Wealth::Total().GetGarage().LastUsedCar(), "");
}

TEST_F(GarageTest, PrefersTheCarThatCrashedMost) {
    Garage::Crashed("Mamba");
    Garage::Crashed("Sandy");
    // With one crash each the tie goes to Mamba, which also comes before Sandy by index; a second
    // crash decides for Sandy.
    EXPECT_EQ(Garage::GetFavoredCar().ModelName(), "Mamba");
    Garage::Crashed("Sandy");
    EXPECT_EQ(Garage::GetFavoredCar().ModelName(), "Sandy");
    EXPECT_LT(Garage::CompareByIndex("Mamba", "Sandy"), 0);
}

TEST_F(GarageTest, SharesOutEveryBlueprint) {
    const SkinInfo cars[] = {{"A", ""}, {"B", ""}, {"C", ""}, {"D", ""}, {"E", ""}};
    std::vector<const IVehicleInfo*> all;
    for (const SkinInfo& car : cars) all.push_back(&car);
    CarDistributor distributor({});

    using Shares = std::vector<Garage::CarShare>;
    // 7 / 5 = 1.4 is rounded to 1 for each car, and the last one takes the rest, 7 - 4 = 3. With 2
    // blueprints the shares round to 0, such cars are left out, and E takes both.
    EXPECT_EQ(distributor.Distribute(7, all), (Shares{{"A", 1}, {"B", 1}, {"C", 1}, {"D", 1}, {"E", 3}}));
    EXPECT_EQ(distributor.Distribute(2, all), (Shares{{"E", 2}}));
    all.resize(2);
    EXPECT_EQ(distributor.Distribute(25, all), (Shares{{"A", 12}, {"B", 13}}));  // 12.5 goes to the even number
    constexpr std::int64_t Most = std::numeric_limits<std::int64_t>::max();
    // The largest 64-bit number has no exact double, so this sum shows that rounding neither loses
    // nor adds a blueprint.
    const Shares shares = distributor.Distribute(Most, all);
    EXPECT_EQ(shares.at(0).second + shares.at(1).second, Most);
    EXPECT_THAT(distributor.Distribute(100, 3), testing::IsEmpty());  // it knows no car
}

TEST_F(GarageTest, GivesBlueprintsToTheCarsThatNeedThem) {
    Garage::OpenCar("Mamba");
    Garage::OpenCar("Sandy");
    Garage::SetBlueprints("Juggernaut", 500);
    Garage::SetBlueprints("Sandy", 1000);  // has all it can use
    // Three cars are asked for but only two can use anything. The 500 of Juggernaut and the 100
    // given have to add up to 600, so the shares are really credited and nothing is lost.
    const auto shares = Garage::DistributeBlueprintsToCars(3, 100);
    EXPECT_THAT(shares, ElementsAre(Pair("Mamba", testing::Gt(50)), Pair("Juggernaut", testing::Gt(0))));
    EXPECT_EQ(Garage::GetCarInfo("Mamba")->blueprints + Garage::GetCarInfo("Juggernaut")->blueprints, 600);
}

TEST_F(GarageTest, GivesTheDrivenCarMostBlueprintsAndEachItsLast) {
    const std::string others[] = {"Mamba", "Sandy", "Loo", "Muddy"};
    for (const std::string& model : others) Garage::OpenCar(model);
    // The crashes make Juggernaut the favoured car, which should then get clearly more than the
    // others, though none may be left empty-handed.
    for (int wreck = 0; wreck < 30; ++wreck) Garage::Crashed("Juggernaut");
    const auto plans = WealthReward::FromType(&WealthType::Stuff::Blueprints, 30);
    const auto held = [](const std::string& model) { return Garage::GetCarInfo(model)->blueprints; };
    for (int reward = 0; reward < 50; ++reward) Reward::ProcessAndGain(plans);
    for (const std::string& model : others) {
        EXPECT_GT(held(model), 100) << model;
        EXPECT_GT(held("Juggernaut"), held(model) * 3 / 2) << model;
    }

    const int most = CarUpgradeSettings::Current().GetMaxTotalBlueprints();
    for (const std::string& model : others) Garage::SetBlueprints(model, most);
    // Only Juggernaut lacks a blueprint now, and just one. The 30 of the reward may carry it past
    // the most, hence the comparison with at least.
    Garage::SetBlueprints("Juggernaut", most - 1);
    Reward::ProcessAndGain(plans);
    EXPECT_GE(held("Juggernaut"), most);
}
