/*
 * Buys blueprints for gold under SaveKills::AfterEach, which gets three steps: one to set up 15
 * gold, one to buy and one to check the balance.
 */
#include "OnDisk.h"
#include "SaveKills.h"
#include "economy/garage/Garage.h"
#include "economy/prices/Purchase.h"
#include "economy/prices/PurchaseResult.h"
#include "economy/shop/ShopCatalog.h"
#include "economy/shop/ShopItem.h"
#include "economy/wallet/Money.h"

namespace Vrumble {

TEST(KilledPurchaseTest, BlueprintsAreThereExactlyWhenTheyArePaid) {
    SaveKills::AfterEach(
        [] {
            Money::Put(WealthType::Money::Gold, 15);
            Wealth::SaveTotal();
        },
        [] {
            ShopItem* blueprints = nullptr;
            ShopCatalog::GetCategoryWith(WealthType::Stuff::Fuel)->TryGetOddItem(blueprints);
            Purchase::Provide(*blueprints, [](const PurchaseResult& result) { EXPECT_TRUE(result.IsSuccess()); });
        },
        [] {
            const std::int64_t gained = Garage::GetCarInfo("Juggernaut")->blueprints;
            // Each gold buys 4 blueprints: unpaid it is 15 * 4 + 0 = 60, fully paid 0 * 4 + 60 =
            // 60. Gold taken without blueprints would give less, blueprints without payment more.
            EXPECT_EQ(OnDisk(WealthType::Money::Gold) * 4 + gained, 60);
        });
}

}  // namespace Vrumble
