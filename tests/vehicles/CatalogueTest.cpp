/*
 * Pins down how the catalogue answers lookups, sorting and steps through lists, the odd cases
 * above all: unknown names, indexes out of range, null and the wrap from last to first. The first
 * three tests run on the real cars and rarities, so their expected names change with that data.
 * The skin test builds a small collection by hand and takes just its last check from a real car.
 */
#include <gmock/gmock.h>

#include <algorithm>

#include "GameTest.h"
#include "economy/garage/Garage.h"
#include "vehicles/catalogue/CarStore.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/CarOrder.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/rarity/Rarity.h"
#include "vehicles/catalogue/rarity/RaritySettings.h"

using namespace Vrumble;
using testing::ElementsAre;

namespace {

class CatalogueTest : public GameTest {};

// Shortens a list to first letters, so Legendary and Rare give "LR". It needs names that aren't
// empty and that start with different letters.
std::string Names(const std::vector<Rarity*>& rarities) {
    std::string names;
    for (const Rarity* rarity : rarities) names += rarity->Name().front();
    return names;
}

}  // namespace

TEST_F(CatalogueTest, FindsCars) {
    EXPECT_EQ(VehicleCatalogue::GetCarAsset("mamba"), nullptr);
    EXPECT_EQ(VehicleCatalogue::GetVehicleAsset("mamba").ModelName(), "Juggernaut");
    EXPECT_EQ(VehicleCatalogue::GetCurrentPlayerAsset().ModelName(), "Juggernaut");

    const CarStore& store = CarStore::Current();
    EXPECT_EQ(store.IndexOf("Juggernaut"), 0);
    EXPECT_EQ(store.IndexOf("juggernaut"), -1);
    // Two past the end wraps round to 2, and the call writes that back into the variable.
    int index = store.Count() + 2;
    EXPECT_EQ(&store.GetAssetAt_CouldChangeIndex(index), store.GetAssets()[2]);
    EXPECT_EQ(index, 2);
    EXPECT_EQ(&store.GetAssetAt(-1), store.GetAssets().back());
}

TEST_F(CatalogueTest, SortsCarsForScreens) {
    Garage::OpenCar("Vectorean");
    Garage::OpenCar("Loo");
    const auto sorted = [](auto compare) {
        std::vector<std::string> names = {"Vectorean", "Brazzock", "Mamba", "Loo", "Sandy", "Juggernaut"};
        std::ranges::sort(names, [&](const std::string& x, const std::string& y) {
            return compare(*VehicleCatalogue::GetCarAsset(x), *VehicleCatalogue::GetCarAsset(y)) < 0;
        });
        return names;
    };
    EXPECT_THAT(sorted(&Vehicle::CompareByRarity),
                ElementsAre("Juggernaut", "Loo", "Sandy", "Mamba", "Vectorean", "Brazzock"));
    // Open cars go first, and not by rarity alone: Vectorean, opened before Loo, stands ahead of
    // it here but three places behind it above.
    EXPECT_THAT(sorted(&Vehicle::CompareByRarity_FirstByOpen),
                ElementsAre("Juggernaut", "Vectorean", "Loo", "Sandy", "Mamba", "Brazzock"));
}

TEST_F(CatalogueTest, LooksForOtherRaritiesUpwardsFirst) {
    const RaritySettings& settings = RaritySettings::Current();
    const auto alternatives = [&](const char* name, const std::string& wanted) {
        return Names(settings.GetAlternatives(*settings.FromName(name), [&](const Rarity& rarity) {
            return wanted.find(rarity.Name().front()) != std::string::npos;
        }));
    };
    EXPECT_EQ(alternatives("Epic", "L"), "LR");  // Common is nobody's alternative
    EXPECT_EQ(alternatives("Epic", "R"), "RL");
    EXPECT_EQ(alternatives("Common", "E"), "ERL");
    // Nothing ranks above Legendary, and the result is the whole list from the bottom, itself
    // included, with the wanted Epic not moved to the front.
    EXPECT_EQ(alternatives("Legendary", "E"), "CREL");
    EXPECT_EQ(Names(settings.GetAlternativesToUp("Common")), "REL");
    EXPECT_EQ(Names(settings.GetAlternativesToUp("Legendary")), "");
    EXPECT_EQ(settings.FromName("nothing"), RaritySettings::GetDefault());
    EXPECT_LT(Rarity::Comparer::ById(nullptr, RaritySettings::GetDefault()), 0);
}

TEST_F(CatalogueTest, WalksRoundAllSkins) {
    const auto skin = [](const char* name) { return SkinData{SceneObject::Create(name), {}}; };
    const SkinCollection skins(skin("Day"), {{skin("Dusk"), {}}, {skin("Night"), {}}});
    SkinCollection::Walker walker = skins.GetWalker();
    // The walker starts on the default, Day, so a step back wraps to the last skin.
    EXPECT_EQ(walker.MoveNext(false).Name(), "Night");
    EXPECT_EQ(walker.MoveNext(true).Name(), "Day");
    EXPECT_TRUE(walker.WalkTo("dusk"));
    EXPECT_FALSE(walker.WalkTo("noon"));
    // The failed search for "noon" has left the walker where it was.
    EXPECT_EQ(walker.Current().Name(), "Dusk");
    EXPECT_EQ(skins.FindSkin("NIGHT")->Name(), "Night");
    EXPECT_EQ(skins.FindSkin("noon"), nullptr);
    EXPECT_EQ(VehicleCatalogue::GetVehicleAsset("Mamba").GetSkin("noon")->Name(), "default");
}
