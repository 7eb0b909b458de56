/*
 * Checks the real cars and rarities against what the rest of the game asks of them, without
 * building a car. One test walks through the car store and asks each asset for pictures, skins,
 * texts and levels; the other starts from the rarity names and asks the catalogue for cars. Most
 * checks are EXPECT, so one run can report several failing cars, and SCOPED_TRACE names the car.
 */
#include <gmock/gmock.h>

#include <cmath>

#include "GameTest.h"
#include "core/names/Literals.h"
#include "core/settings/Settings.h"
#include "core/values/Transaction.h"
#include "vehicles/catalogue/CarStore.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/assets/VehicleDataExtensions.h"
#include "vehicles/catalogue/rarity/Rarity.h"
#include "vehicles/catalogue/rarity/RaritySettings.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

using namespace Vrumble;

/// The cars as designers have made them.
class CarDataTest : public GameTest {};

TEST_F(CarDataTest, HasEveryCarWithAllThatItNeeds) {
    EXPECT_EQ(CarStore::Current().GetAssetAt(0).ModelName(), Literals::CAR::Juggernaut);
    for (const PlayableArcadeCarAsset* car : CarStore::Current().GetAssets()) {
        SCOPED_TRACE(car->ModelName());
        const PlayableVehicleMetadata& metadata = car->Metadata();
        EXPECT_TRUE(metadata.Icon() && metadata.Miniature() && metadata.BlueprintIcon() && metadata.OwnRarity());
        EXPECT_TRUE(car->GetSkin("default"));
        EXPECT_EQ(car->GetSkin("default")->Name(), "default");
        SkinCollection::Walker skins = car->GetSkinWalker();
        EXPECT_GT(skins.Count(), 1);
        // The walk steps before it looks, so the default skin is left out, and it ends when it has
        // come round to "default" again. The loop therefore needs a skin of that name.
        while (skins.MoveNext(true).Name() != "default") {
            ITransaction* provider = nullptr;
            EXPECT_TRUE(skins.Current().view && skins.IsCurrentProvideable(provider));
        }
        for (const SystemLanguage language : Settings::SupportedLanguages()) {
            Settings::SetLanguage(language);
            EXPECT_GT(metadata.Description().size(), 20u);
            EXPECT_FALSE(VehicleDataExtensions::GetObtainingDescription(*car).starts_with("car."));
        }

        // Every upgrade is worth its money.
        const IVehicleProgression& progression = metadata.Progression();
        EXPECT_EQ(metadata.GetMetadata<Rarity>(), metadata.OwnRarity());
        EXPECT_EQ(metadata.GetMetadata<ITransaction>() != nullptr, metadata.IsProvidable());
        EXPECT_EQ(metadata.GetMetadata<IVehicleProgression>(), &progression);
        // ASSERT ends the whole test here, cars still to come included, since the loop below reads
        // points up to this level.
        ASSERT_EQ(progression.MaxLevel(), CarUpgradeSettings::Current().MaxLevel());
        EXPECT_EQ(progression.GetStatsAtLevel(1), RawStats::FromArcadeStats(car->Stats()));
        for (int level = 2; level <= progression.MaxLevel(); ++level) {
            const StatPoints before = progression.GetPointsAtLevel(level - 1),
                             after = progression.GetPointsAtLevel(level);
            // The sum counts, not the single parts: a level with 3 more power and 1 less armor is
            // 2 points up and passes.
            EXPECT_GT(after.power + after.armor + after.mobility, before.power + before.armor + before.mobility)
                << level;
        }
    }
}

TEST_F(CarDataTest, HasCarsOfEveryRarity) {
    const std::vector<std::string> names = RaritySettings::GetRarityNames();
    EXPECT_THAT(names, testing::ElementsAre("Common", "Rare", "Epic", "Legendary"));
    for (const std::string& name : names) {
        std::vector<std::string> cars;
        EXPECT_TRUE(VehicleCatalogue::HasCarsInRarityGroups(name, cars)) << name;
        EXPECT_FALSE(RaritySettings::Current().FromName(name)->DisplayName().starts_with("rarity.")) << name;
    }
    // The loop has found cars for the names, so an equal count means that no group stands outside
    // them.
    EXPECT_EQ(VehicleCatalogue::GroupedByRarity().size(), names.size());
}
