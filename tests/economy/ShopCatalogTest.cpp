/*
 * Checks the shop's catalogue and its timed sales. Catalogue tests either write their own JSON
 * into a temporary folder and make it the asset root through Sell, or use the game's own catalogue
 * when they don't call it. What a category offers is worked out anew from the garage and the test
 * groups at each request, so tests change those and ask again. Sales tests play restarts: they
 * load fresh settings each time, so what carries over is the stored records and the clock.
 */
#include <gmock/gmock.h>
#include <fstream>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "GameTest.h"
#include "TemporaryFolder.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/AbGroup.h"
#include "core/storage/CustomPrefs.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/shop/SaleSettings.h"
#include "economy/shop/ShopCatalog.h"
#include "economy/shop/ShopCategory.h"
#include "economy/shop/ShopItem.h"
#include "economy/wallet/Money.h"
#include "engine/assets/Assets.h"
#include "engine/base/NumberText.h"
#include "engine/base/Text.h"
#include "engine/time/DateTime.h"
#include "engine/types/Json.h"

namespace Vrumble {

namespace {

/// A shop whose designer data the test writes itself.
class ShopCatalogTest : public GameTest {
protected:
    void Write(const std::string& path, const std::string& json) {
        const std::filesystem::path file = resources / (path + ".json");
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << json;
    }
    // Writes a reward file and returns the JSON of a shop item that refers to it. The file is
    // named after kind and amount, so "Money.Gold" and 500 give "Rewards/Gold500", and packs of
    // the same kind and amount share one file. The price is the inside of a JSON object, without
    // braces.
    std::string Pack(const std::string& kind, int amount,
                     const std::string& price = R"("id": "Money.Gold", "amount": 40)") {
        const std::string path = "Rewards/" + kind.substr(kind.find('.') + 1) + std::to_string(amount);
        Write(path, R"({ "type": "WealthScriptableReward", "wealthReward": { "type": { "typeName": ")" + kind +
                        R"(" }, "amount": )" + std::to_string(amount) + "} }");
        return R"({ "rewardAsset": "@)" + path + R"(", "price": {)" + price + "} }";
    }
    ShopCatalog& Sell(const std::vector<std::vector<std::string>>& categories) {
        std::vector<std::string> texts;
        for (const auto& items : categories) texts.push_back(R"({ "items": [)" + Join(items, ",") + "] }");
        Write("Settings/ShopCatalog", R"({ "type": "ShopCatalog", "categories": [)" + Join(texts, ",") + "] }");
        // The root is set after all files are written, packs included, since the arguments were
        // made before this call. Tests call Sell repeatedly and count on Current() giving the
        // catalogue just written.
        Assets::SetRoot(resources.path);
        return ShopCatalog::Current();
    }
    static SaleSettings::SaleInfo SaleOf(float amount) {
        auto sale = PlainJson::Read<SaleSettings::SaleInfo>(R"({ "amount": )" + ToText(amount) + "}");
        sale.Init(DateTime::Now());
        return sale;
    }

    TemporaryFolder resources;
};

class SalesTest : public GameTest {
protected:
    /// Which sale of the game's six runs, asked as after a restart; -1 for none.
    static int AfterRestart(int session = 3) {
        // Works on a copy, so nothing that a call leaves in the settings object reaches the next
        // call or the loaded asset.
        const std::unique_ptr<SaleSettings> settings(
            Assets::Copy(*Assets::Load<SaleSettings>("Settings/SaleSettings")));
        SaleSettings::SaleInfo* sale = nullptr;
        return settings->TryGetSaleInfo(session, sale) ? CustomPrefs::GetInt("SaleSettings/lastSaleIndex") : -1;
    }
    static void MoveClock(double hours) { clock.SetUtcTicks(clock.UtcTicks() + TimeSpan::FromHours(hours).ticks); }
};

}  // namespace

TEST_F(ShopCatalogTest, ProposesTheFirstPackThatCoversWhatIsMissing) {
    // With 50 gold in the wallet, a price of 300 leaves 250 missing. The order in the catalogue
    // counts, not the size: 500 wins over a later 300. The search goes on into the next category,
    // falls back to the largest pack when none covers the gap (4950), and takes the first one when
    // nothing is missing.
    const struct {
        std::vector<std::vector<int>> packs;
        int price;
        int proposed;
    } cases[] = {{{{100, 500, 300}}, 300, 500},
                 {{{100, 300, 500}}, 300, 300},
                 {{{100, 200}, {150, 300}}, 300, 300},
                 {{{100, 500}, {200}}, 5000, 500},
                 {{{100, 500}}, 10, 100}};
    Money::Put(WealthType::Money::Gold, 50);
    for (const auto& [packs, price, proposed] : cases) {
        // A large pack of another currency comes first, so a search that ignored the currency
        // would pick it.
        std::vector<std::vector<std::string>> categories{{Pack("Money.Bucks", 9000)}};
        for (const auto& amounts : packs) {
            categories.emplace_back();
            for (const int amount : amounts) categories.back().push_back(Pack("Money.Gold", amount));
        }
        Sell(categories);
        const MoneyPrice asked(&WealthType::Money::Gold, price);
        EXPECT_EQ(ShopItemExtensions::AmountOf(ShopCatalog::GetShopItemIfNotEnoughCurrency(&asked)), proposed) << price;
    }
}

TEST_F(ShopCatalogTest, SaleMultipliesWhatAStoreProductGives) {
    ShopItem& item = Sell({{Pack("Money.Gold", 1000, R"("useIAP": true, "id": "gold")")}}).Categories()[0].Items()[0];
    // The same sale is applied twice to see that it counts from the original 1000: the second time
    // gives 2000 again, not 4000. An amount of 0 leaves the product at x1.
    for (const auto& [amount, gives] : {std::pair(0.5f, 2000), {0.5f, 2000}, {0.f, 1000}}) {
        SaleSettings::SaleInfo sale = SaleOf(amount);
        item.ApplySale(sale);
        EXPECT_EQ(ShopItemExtensions::AmountOf(&item), gives);
        EXPECT_EQ(sale.Info(), "x" + std::to_string(gives / 1000));
    }
    item.ClearSale();
    EXPECT_EQ(ShopItemExtensions::AmountOf(&item), 1000);
}

// Runs on the catalogue that ships with the game, so a mistyped currency in that file fails here.
TEST(Resources, EveryShopItemCanBePaid) {
    for (ShopCategory& category : ShopCatalog::Current().Categories())
        for (const ShopItem& item : category.Items())
            EXPECT_TRUE(item.Price()) << "Settings/ShopCatalog.json: \"" << item.PriceId() << "\" is no currency";
}

TEST_F(ShopCatalogTest, HidesEndlessFuelAndFillsTheGap) {
    ShopCategory& supplies = *ShopCatalog::GetCategoryWith(WealthType::Stuff::Fuel);
    // The count includes the filler, which comes last in the list.
    EXPECT_EQ(supplies.GetAvailableItems().size(), 4u);
    ShopItem* filler = nullptr;
    EXPECT_TRUE(supplies.TryGetOddItem(filler));
    EXPECT_EQ(supplies.GetAvailableItems().back(), filler);
    Garage::SetBlueprints("Juggernaut", 1000);
    EXPECT_EQ(supplies.GetAvailableItems().size(), 3u) << "no car can take the blueprints";
    // A second car can take blueprints again, and the group set below makes fuel worth selling, so
    // both offers return.
    Garage::OpenCar("Mamba");
    ABSeparator::SetGroup("ab_001_fuel_vs_interstitial", AbGroup(0, true));
    EXPECT_EQ(supplies.GetAvailableItems().size(), 6u);
}

TEST_F(ShopCatalogTest, SellsABoxOfCarsWhileItHoldsANewOne) {
    ShopCategory& boxes = ShopCatalog::Current().Categories().front();
    Garage::UnlockAll();
    const std::size_t others = boxes.GetAvailableItems().size();
    // With all cars owned, the two boxes of cars are hidden.
    EXPECT_EQ(others, boxes.Items().size() - 2);
    // The first of these cars is sold for gold, and so in no box; the last one is only in the better box.
    for (const auto& [missing, sold] : {std::pair("Truckster", 0), {"Sandy", 1}, {"Brazzock", 2}}) {
        // The locks add up. When Brazzock goes missing, Sandy still is, so both boxes are on sale
        // and not just the better one.
        Garage::SetLockStatus(missing);
        EXPECT_EQ(boxes.GetAvailableItems().size(), others + sold) << missing;
    }
}

TEST_F(SalesTest, EachRunsOnceFromTheThirdSessionOn) {
    EXPECT_EQ(AfterRestart(2), -1);
    for (int sale = 0; sale < 6; ++sale) {
        EXPECT_EQ(AfterRestart(), sale);
        MoveClock(23.9);
        EXPECT_EQ(AfterRestart(), sale);
        // Together with the 23.9 hours above this is 123.9 after the start, yet the next request
        // gives the very next sale: none is skipped for the time in which nobody asked.
        MoveClock(100);  // the next one waits until somebody asks
    }
    // The moves add up to 123.9, 124.9, 23.9 and -976.1 hours from the start of the last sale. At
    // 23.9 a sale was still running in the loop above, so the third step shows that setting the
    // clock back doesn't revive one that is over.
    for (const double hours : {0, 1, -101, -1000}) {
        MoveClock(hours);
        EXPECT_EQ(AfterRestart(), -1) << hours;
    }
}

TEST_F(SalesTest, DamagedRecordsCountAsMissing) {
    // An unusable start time ends sale 1, so sale 2 follows. A negative index counts as no sale so
    // far and begins at 0. The largest int is past the last sale, and must not wrap around when
    // the next index is sought.
    const struct {
        int index;
        const char* start;
        int running;
    } cases[] = {{1, "yesterday", 2}, {1, "9223372036854775807", 2}, {-7, "0", 0}, {2147483647, "0", -1}};
    for (const auto& [index, start, running] : cases) {
        CustomPrefs::SetInt("SaleSettings/lastSaleIndex", index);
        CustomPrefs::SetString("SaleSettings/lastSaleStartTime", start);
        EXPECT_EQ(AfterRestart(), running) << index << " " << start;
    }
}

}  // namespace Vrumble
