/*
 * Checks what an upgrade costs, what it does to a car's stats and where settings and tables come
 * from. Both have built-in values that files in the data folder replace, and levels outside a
 * table fall back to its nearest end. Tests save their file before they ask for the settings or
 * call Actualize, so that it is there to be read.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "PlainUpgradeCosts.h"
#include "core/storage/SaveLoader.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Error.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/upgrades/CarUpgradeProgression.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

using namespace Vrumble;

class UpgradesTest : public GameTest {
protected:
    static CarUpgradeSettings& Settings() { return CarUpgradeSettings::Current(); }
};

TEST_F(UpgradesTest, AsksForBlueprintsAndTakesBucks) {
    const PlayableArcadeCarAsset& car = *VehicleCatalogue::GetCarAsset("Mamba");
    std::string results;
    const auto pay = [&] {
        CarUpgradeSettings::UpgradePrice price;
        EXPECT_TRUE(Settings().IsUpgradeable(car, price));
        price.Pay([&](const PurchaseResult& result) { results += result.ToString() + ' '; });
    };
    Money::Put(WealthType::Money::Bucks, 49);
    Garage::SetBlueprints("Mamba", 99);
    pay();
    Garage::AddBlueprints("Mamba", 1);
    pay();
    Money::Put(WealthType::Money::Bucks, 1);
    pay();
    // The price is 100 blueprints and 50 bucks. 99 blueprints are declined, 100 with 49 bucks lack
    // funds, and one more buck makes it succeed. Bucks are spent, while blueprints are merely
    // required and stay at 100.
    EXPECT_EQ(results, "DECLINED INSUFFICIENT_FUNDS SUCCESS ");
    EXPECT_EQ(Money::CurrentBucks(), 0);
    EXPECT_EQ(Garage::GetCarInfo("Mamba")->blueprints, 100);

    Garage::SetLevel("Mamba", Settings().MaxLevel());
    CarUpgradeSettings::UpgradePrice price;
    EXPECT_FALSE(Settings().IsUpgradeable(car, price));
}

TEST_F(UpgradesTest, CountsWhatIsMissing) {
    UsePlainUpgradeCosts();
    EXPECT_EQ(Settings().GetUpgradeCost(0).bucks, 50);
    EXPECT_EQ(Settings().GetUpgradeCost(25).bucks, 3200);
    EXPECT_EQ(Settings().GetPrevNextBlueprints(1), IntSpan::Create(0, 100));
    EXPECT_EQ(Settings().GetPrevNextBlueprints(4), IntSpan::Create(300, 400));
    EXPECT_EQ(Settings().GetMaxTotalBlueprints(), 1000);
    EXPECT_EQ(Settings().GetTotalBucksToFullUpgrade(), 8470);
}

TEST_F(UpgradesTest, TurnsStatsIntoPoints) {
    // One point of torque is 50, as the step from 500 to 550 further down shows. 575 lies half a
    // point below 600 and gives 0, and 800 lies four points above it.
    EXPECT_EQ(Settings().RawStatsToPoints({170, 2, 800, 14, 2}), StatPoints(4, 4, 2));
    EXPECT_EQ(Settings().GetPoints(&RawStats::torque, {0, 0, 575, 0, 0}), 0);  // half a point below

    using enum CarStat;
    const std::vector<CarStat> progression{Power, Armor | Mobility, Mobility};
    // Entry i is gained on the way from level i + 1 to i + 2. Levels 1 to 3 give Power, then Armor
    // with Mobility. Starting at 2 skips Power, and 9 is cut to 3, the length of the list.
    EXPECT_EQ(StatPoints(progression, 3, 1), StatPoints(1, 1, 1));
    EXPECT_EQ(StatPoints(progression, 9, 2), StatPoints(0, 1, 1));
    EXPECT_EQ(StatPoints(progression, 1, 1), StatPoints());
    EXPECT_EQ(Settings().GetStatsAt({100, 1, 500, 10, 1}, 3, progression, 1), (RawStats{120, 1.5f, 550, 11, 1.5f}));
}

TEST_F(UpgradesTest, TakesSettingsFromTheDataFolder) {
    SaveLoader::SaveText("CarUpgradeSettings.json", R"({"maxLevel": 12, "unknown": 1})");
    EXPECT_EQ(Settings().MaxLevel(), 12);
    EXPECT_EQ(Settings().GetMaxTotalBlueprints(), 900);
}

TEST_F(UpgradesTest, KeepsItsSettingsWhenTheFileIsOfNoUse) {
    // One value of the wrong type discards the whole file, so the valid maxLevel of 12 is lost too
    // and 10 remains. OverwriteFromJson is just as strict: minLevel is still 1 after it throws.
    SaveLoader::SaveText("CarUpgradeSettings.json", R"({"maxLevel": 12, "baseStats": 3})");
    EXPECT_EQ(Settings().MaxLevel(), 10);
    EXPECT_THROW(Settings().OverwriteFromJson(R"({"minLevel": 2, "levelCostProgression": []})"), DataError);
    EXPECT_EQ(Settings().MinLevel(), 1);
    EXPECT_EQ(Settings().GetUpgradeCost(1).bucks, 50);
}

TEST_F(UpgradesTest, ReadsTables) {
    // Rows add to the ones before: integrity 100 and 10 make 110. The doubled separator counts as
    // one, a comma is a decimal point, the short row is dropped, and x reads as 0, so level 3
    // equals level 2.
    const UpgradeTable table = UpgradeTable::Parse(
        "level;integrity;armor;torque;boost;turn\n1;100;1;500;10;1\n2;;10;0,5;50;1;0,5\r\n3;too;short\n3;x;0;0;0;0\n");
    EXPECT_EQ(table.MaxLevel(), 3);
    EXPECT_EQ(table.At(2), (RawStats{110, 1.5f, 550, 11, 1.5f}));
    EXPECT_EQ(table.At(3), table.At(2));
    EXPECT_EQ(table.At(0), table.At(1));
    EXPECT_EQ(table.At(99), table.At(3));
    EXPECT_EQ(LeveledStats::SerializeToTSVString({2, table.At(2)}), "2\t110\t1,5\t550\t11\t1,5");
}

/// The table of the data folder comes first, and there the one in small letters.
TEST_F(UpgradesTest, FindsACarsTableByItsName) {
    CarUpgradeProgression progression;
    progression.Actualize("Mamba", {});
    EXPECT_EQ(progression.MaxLevel(), 10);
    SaveLoader::SaveText("CarUpgradeProgression/Mamba.csv", "head\n1;1;0;0;0;0\n");
    progression.Actualize("Mamba", {});
    EXPECT_EQ(progression.GetStatsAtLevel(1).integrity, 1);
    SaveLoader::SaveText("CarUpgradeProgression/mamba.tsv", "head\n1\t2\t0\t0\t0\t0\n");
    progression.Actualize("Mamba", {});
    EXPECT_EQ(progression.GetStatsAtLevel(1).integrity, 2);

    // Without a table the given stats serve as a single level, and level 5 falls back to it.
    progression.Actualize("Nobody", {7, 0, 0, 0, 0});
    EXPECT_EQ(progression.MaxLevel(), 1);
    EXPECT_EQ(progression.GetStatsAtLevel(5).integrity, 7);
}

/// Each car on the road may change its own stats.
TEST_F(UpgradesTest, GivesEveryCarStatsOfItsOwn) {
    const PlayableArcadeCarAsset& car = *VehicleCatalogue::GetCarAsset("Mamba");
    ArcadeCarStats stats = car.GetScaledStats(10);
    EXPECT_GT(stats.hull.integrity, car.Stats().hull.integrity);
    EXPECT_EQ(RawStats::FromArcadeStats(stats), car.Metadata().Progression().GetStatsAtLevel(10));
    // Emptying the curve of one copy must not reach the asset, so the curve has to be copied along
    // with the stats.
    stats.engine.torqueCurve.curve.SetKeys({});
    EXPECT_GT(car.GetScaledStats(10).engine.torqueCurve.Evaluate(0), 0);
}
