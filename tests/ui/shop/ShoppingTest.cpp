/*
 * Plays purchases from the question to the saved result: confirmation, shortage, the pack proposed
 * to cover it, boxes and fuel. Purchases and shortages enter through ShoppingProvider or its
 * events, and the tests then answer the windows by presses and compare the texts, the wallet and
 * the disk. Most cases turn on order: what is saved before a result is told, or what happens when
 * a price changes while a window is open.
 */
#include <memory>
#include <string>
#include <utility>

#include "SetFields.h"
#include "app/adverts/ShowResult.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/prices/Purchase.h"
#include "economy/prices/PurchaseResult.h"
#include "economy/shop/SaleSettings.h"
#include "economy/shop/ShopItem.h"
#include "economy/shop/ShopItemPredicators.h"
#include "economy/shop/ShopItemRequest.h"
#include "economy/wallet/Fuel.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/platform/Http.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/time/DateTime.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/shop/ShopScreenTest.h"
#include "ui/shop/fuel/RefuelWindow.h"
#include "ui/shop/hub/ConfirmWindow.h"
#include "ui/shop/hub/NotEnoughWindow.h"
#include "ui/shop/hub/ShoppingProvider.h"
#include "vehicles/catalogue/rarity/RaritySettings.h"

namespace Vrumble {

namespace {

class ShoppingTest : public ShopScreenTest {
protected:
    ShoppingTest() { OpenHub(); }

    /// Costs 30 gold instead of 40.
    ShopItem& ItemForLess() {
        // A quarter off 40 is 10, which leaves 30. The sale is a member, so it lasts as long as
        // the test that uses the item.
        sale = PlainJson::Read<SaleSettings::SaleInfo>(R"({ "amount": 0.25 })");
        sale.Init(DateTime::Now());
        ShopItem& item = ItemOf("Bucks 500");
        item.ApplySale(sale);
        return item;
    }
    // This only opens the question; the test answers it with Press("Buy") or by asking for
    // something else.
    void Buy(ShopItem& item) {
        ShoppingProvider::Instance()->OnPurchaseItemClicked(
            item,
            [this](const PurchaseResult& result) {
                // The disk is read inside the callback, so the string proves that the purchase was
                // saved before its result was told.
                results += Format("{0} {1} {2}; ", result.ToString(), OnDisk(gold), OnDisk(bucks));
                // Cancelling a window that has just given its result must not give another one, or
                // each entry would be followed by a CANCELLED.
                Scenes::FindFirst<ConfirmWindow>()->Cancel();  // as when the asking window hides
            },
            true);
        StepSeconds(0.3);
    }
    // The subscription is dropped at once, so this returns what the request delivers while
    // subscribing, or null. The popup opens later, and the tests step on to see it.
    static ShopItem* Request(std::shared_ptr<IMatchPredicator<ShopItem>> predicator) {
        ShopItem* found = nullptr;
        Purchase::ShopItemRequest(std::move(predicator), "test", true)
            .Subscribe([&](ShopItem* item) { found = item; })
            .Dispose();
        return found;
    }

    SaleSettings::SaleInfo sale;
    std::string results;  ///< each with the gold and bucks that were on the disk then
};

// Unlike ShoppingTest this opens no hub, so the fuel windows are tested on their own.
class FuelWindowsTest : public ShopScreenTest {};

}  // namespace

TEST_F(ShoppingTest, EachPurchaseHasOneResultAndIsSavedBeforeIt) {
    ShopItem& item = ItemForLess();
    Hold(gold, 29);
    Buy(item);
    Press("Buy");
    EXPECT_TRUE(Says("messages.purchase_cancel"));
    Press("Ok");

    Hold(gold, 30);
    Buy(item);
    // Asking again while the first question is open cancels that one, with 30 gold still on the
    // disk. The press then answers the second.
    Buy(item);
    Press("Buy");
    EXPECT_TRUE(Says("messages.purchase_thanks"));
    Press("Ok");

    Hold(gold, 40);
    Buy(item);
    // The price goes from 30 to 40 while the question is open. The player has 40 and could pay,
    // but agreed to 30, so the purchase is declined and the gold stays.
    item.ClearSale();
    Press("Buy");
    Press("Ok");
    EXPECT_EQ(results, "INSUFFICIENT_FUNDS 29 0; CANCELLED 30 0; SUCCESS 0 500; DECLINED 40 500; ");
    EXPECT_THAT(NavigableWindow::History(), testing::IsEmpty());
}

// Each pack covers what is short: 500 bucks for 400, and 55 gold for 40, as the pack of 20 would
// be too small. The gold costs 25 bolts, so with 24 the chain ends in a notice, and with 25 it
// ends with 55 gold and no bolts.
TEST_F(ShoppingTest, AShortageLeadsFromPackToPack) {
    Hold(bolts, 24);
    ShoppingProvider::OnNotEnoughMoney(MoneyPrice(&bucks, 400));
    StepSeconds(0.3);
    EXPECT_TRUE(Reads("500"));
    Press("Buy");
    EXPECT_TRUE(Reads("55")) << "the gold for those bucks";
    Press("Buy");
    EXPECT_TRUE(Says("messages.not_enough_bucks")) << "nobody sells bolts";
    Press("Ok");

    Hold(bolts, 25);
    ShoppingProvider::OnNotEnoughMoney(MoneyPrice(&gold, 40));
    StepSeconds(0.3);
    Press("Buy");
    Press("Ok");
    EXPECT_EQ(OnDisk(gold), 55);
    EXPECT_EQ(OnDisk(bolts), 0);
    EXPECT_THAT(NavigableWindow::History(), testing::IsEmpty());
}

TEST_F(ShoppingTest, AProposedPackNeverCostsMoreThanItsWindowSays) {
    ShopItem& item = ItemForLess();
    Hold(gold, 40);
    ShoppingProvider::OnNotEnoughMoney(MoneyPrice(&bucks, 400));
    StepSeconds(0.3);
    EXPECT_TRUE(Reads("30"));
    // The window said 30, so the next press must not take 40. It brings the new price into the
    // window instead, and a second press pays it.
    item.ClearSale();
    Press("Buy");
    EXPECT_EQ(OnDisk(gold), 40);
    EXPECT_TRUE(Reads("40"));
    Press("Buy");
    EXPECT_EQ(OnDisk(gold), 0);
}

TEST_F(ShoppingTest, WithoutAnItemWindowAShortageIsTold) {
    // With nobody listening for the found item, no window would open for it, so the shortage has
    // to be told by a notice.
    Place("ShopHub").GetInChildren<NotEnoughWindow>()->RelevantItemFound().RemoveAll();
    Scenes::FindAll<NotEnoughWindow>().back()->OnNotEnoughMoneyExternal(MoneyPrice(&gold, 40));
    EXPECT_TRUE(Says("messages.not_enough_gold"));
}

TEST_F(ShoppingTest, AGoldNoticeLeavesNoHiddenWindowBehind) {
    // Both rounds do the same; they differ in whether the item window has been loaded before. The
    // notice comes first, and the pack of 120 for the missing 100 takes its place.
    for (const char* round : {"while the item window loads", "once it is loaded"}) {
        ShoppingProvider::InsufficientGoldRecieved().Raise(MoneyPrice(&gold, 100), "offer_gold");
        StepSeconds(0.5);
        EXPECT_TRUE(Says("messages.not_enough_gold")) << round;
        StepSeconds(1);
        EXPECT_TRUE(Reads("120")) << round;
        Press("Buy");
        EXPECT_TRUE(Says("messages.not_enough_bucks")) << round;
        Press("Ok");
        EXPECT_THAT(NavigableWindow::History(), testing::IsEmpty()) << round;
    }
}

TEST_F(ShoppingTest, ARequestedBoxIsBoughtInItsPopupAndOpenedOnce) {
    const auto legendary = std::make_shared<CarBoxChancePredicator>(*RaritySettings::Current().FromName("Legendary"));
    // Two requests without a frame between them must find the same item, and one Cancel has to be
    // enough for both.
    for (int time = 0; time < 2; ++time) EXPECT_EQ(Request(legendary), &ItemOf("Epic Car Box"));
    StepSeconds(0.5);
    EXPECT_TRUE(Reads("Legendary: 12.5%"));
    Press("Cancel");

    Hold(gold, 160);
    watches.Add(Streams::EveryLateFrame().Subscribe([this](Unit) {
        // Before the purchase this is 160 * 25 + 0 * 2 = 4000, and after it 0 * 25 + 2000 * 2 =
        // 4000. A save with only the price taken would give 0, one with only the goods 8000. The
        // watch starts after Hold, because the sum is true only once the 160 gold are on the disk.
        ASSERT_EQ(OnDisk(gold) * 25 + OnDisk(bucks) * 2, 4000) << "price and goods are saved together";
    }));
    EXPECT_EQ(Request(std::make_shared<SupplyBagPredicator>()), &ItemOf("Supply Bag Box"));
    StepSeconds(0.5);
    Press("Buy");
    EXPECT_EQ(CollectAll(), 1);
    EXPECT_EQ(Money::Get(bucks), 2000);
}

TEST_F(ShoppingTest, APopupThatCannotBeLoadedCostsNothing) {
    ShopItem& item = ItemOf("Car Box");
    // This changes the item in the catalogue itself, so the popup is asked for by a path that has
    // no prefab.
    const_cast<ShopItem::ViewData&>(item.View()).popupInfo = AssetReference("Prefabs/UI/Shop/Missing");
    Hold(gold, 500);
    ShoppingProvider::Instance()->ShowShopItemPopupInfo(item);
    StepSeconds(0.5);
    EXPECT_FALSE(Reach("Buy"));
    EXPECT_EQ(Money::Get(gold), 500);
    EXPECT_THAT(errors, testing::Contains(testing::HasSubstr("Missing")));
    // The error was expected, and the fixture's destructor accepts none.
    errors.clear();
}

TEST_F(FuelWindowsTest, TheGaugeCountsDownToTheNextUnit) {
    EXPECT_FALSE(Place("FuelGauge").IsActiveSelf()) << "fuel is endless";
    TurnFuelOn();
    Wealth::Total().GetFuel().SetDefaultValue();
    // Add takes a difference, so this brings the tank to 37.5. The missing half unit takes 90
    // seconds, hence 1:30, or 1:29 once a frame has passed, and 100 seconds are enough for 38.
    Wealth::Total().GetFuel().Add(37.5f - Wealth::Total().GetFuel().CurrentValue());
    Place("FuelGauge");
    Step();
    EXPECT_TRUE(Reads("37/50"));
    EXPECT_TRUE(Reads("1:29") || Reads("1:30"));
    Step(100, 1);
    EXPECT_TRUE(Reads("38/50"));
}

TEST_F(FuelWindowsTest, OnlyAFinishedAdvertFillsTheTank) {
    TurnFuelOn();
    Fuel& fuel = Wealth::Total().GetFuel();
    fuel.Add(-fuel.CurrentValue());
    RefuelWindow& window = *Place("RefuelWindow").Get<RefuelWindow>();
    std::string heard;
    watches.Add(window.Refueled().Subscribe([&] { heard += "refueled "; }));
    watches.Add(window.Refused().Subscribe([&] { heard += "refused "; }));
    ViewExtensions::Show(&window);
    EXPECT_TRUE(Says("fuel.empty"));
    // A skipped advert is refused and leaves the tank empty. The same window is then shown again,
    // and the watched advert has to fill it to 50 on the disk as well, with one event for each
    // try.
    window.HandleResult(ShowResult::Skipped);
    StepSeconds(0.3);
    Press("Ok");
    Press("Close");
    EXPECT_EQ(fuel.WholeCurrent(), 0);
    ViewExtensions::Show(&window);
    StepSeconds(0.3);
    Press("Watch");
    EXPECT_EQ(heard, "refused refueled ");
    EXPECT_EQ(Wealth::Load()->GetFuel().WholeCurrent(), 50);
}

}  // namespace Vrumble
