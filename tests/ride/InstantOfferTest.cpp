/*
 * Wrecks a car to bring up the offer that comes before the results, and then walks through its
 * windows with taps and the back key. The fixture switches the offer on and pays in the gold for
 * it. EndRide() goes on until the offer or the results are there, and Press() waits for a button,
 * taps it where it is seen and gives the windows half a second. The tests then compare the money
 * and the open screens.
 */
#include <gmock/gmock.h>
#include <string>

#include "OnDisk.h"
#include "Sight.h"
#include "app/profile/OfferInfo.h"
#include "economy/kinds/WealthType.h"
#include "economy/offers/OfferConditions.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/input/InputQueue.h"
#include "engine/scene/Scenes.h"
#include "ride/RideSceneTest.h"
#include "ui/ride/end/StatsScreen.h"
#include "ui/shop/columns/ShopCategoryWindow.h"
#include "ui/shop/fuel/RefuelWindow.h"
#include "ui/widgets/FuelPresentor.h"

namespace Vrumble {

namespace {

class InstantOfferTest : public RideSceneTest {
protected:
    InstantOfferTest() {
        OfferConditions::ShouldShow_AfterCrashOffer = true;
        // Exactly the price: the purchase in the first test leaves 0.
        Money::Put(WealthType::Money::Gold, 110);
    }

    // Taps every half second for 10 seconds at most. If neither the offer nor the results come, it
    // returns quietly and the caller's checks have to notice.
    void EndRide() {
        ride->OnGoClicked();
        StepSeconds(0.2);
        Wreck();
        for (int waits = 0; waits < 20 && !Sight::Reach("Buy offer") && !Scenes::FindFirst<StatsScreen>(); ++waits) {
            InputQueue::Tap({20, 360});
            StepSeconds(0.5);
        }
    }
    void Press(const std::string& name) {
        const auto place = Sight::Await(name, [this] { Step(); });
        // A failed assertion leaves just this function, so the test goes on with its next step.
        ASSERT_TRUE(place) << name;
        InputQueue::Tap(*place);
        StepSeconds(0.5);
    }
    void GoBack() {
        InputQueue::TapKey(Key::Escape);
        StepSeconds(0.5);
    }
};

}  // namespace

TEST_F(InstantOfferTest, BringsTheCarWithItsSkinBeforeTheResults) {
    EndRide();
    EXPECT_FALSE(Scenes::FindFirst<StatsScreen>());
    // Close asks whether to leave, and Stay leads back to the offer, which can still be bought.
    for (const char* button : {"Close", "Stay", "Buy offer"}) Press(button);
    EXPECT_EQ(OnDisk(WealthType::Money::Gold), 0);
    EXPECT_TRUE(Wealth::Load()->GetGarage().Cars().at("Truckster").skinInfo.IsOwned("USA"));
    EXPECT_TRUE(Scenes::FindFirst<StatsScreen>());
    EXPECT_FALSE(OfferConditions::ShouldShow_AfterCrashOffer);
}

TEST_F(InstantOfferTest, CanBeLeft) {
    EndRide();
    for (const char* button : {"Close", "Leave"}) Press(button);
    EXPECT_TRUE(Scenes::FindFirst<StatsScreen>());
    EXPECT_EQ(Money::Get(WealthType::Money::Gold), 110);
}

TEST_F(InstantOfferTest, TheBackKeyClosesOneWindowAtATime) {
    // Takes the fixture's gold away again, so the offer can't be paid for.
    Money::Put(WealthType::Money::Gold, -110);
    EndRide();
    // The first back key asks whether to leave and the second returns to the offer, which is why
    // Close and Leave are pressed again below.
    GoBack();
    EXPECT_TRUE(Sight::Reach("Leave"));
    GoBack();
    for (const char* button : {"Close", "Leave", "Level"}) Press(button);
    EXPECT_TRUE(Sight::Reach("Close timeline"));
    GoBack();
    for (const char* button : {"Bucks", "Bucks 500"}) Press(button);
    EXPECT_TRUE(Sight::Reach("Buy"));
    GoBack();
    EXPECT_TRUE(Sight::Reach("Bucks 500"));
    GoBack();
    EXPECT_TRUE(Sight::Reach("Home"));
}

TEST_F(InstantOfferTest, LeadsToTheGoldThatIsMissing) {
    // Leaves 10 gold, which is 100 short of the price.
    Money::Put(WealthType::Money::Gold, -100);
    Money::Put(WealthType::Money::Bolts, 50);
    EndRide();
    Press("Buy offer");
    EXPECT_TRUE(Sight::Reads("Not enough gold"));
    StepSeconds(1);
    for (const char* button : {"Buy", "Buy offer"}) Press(button);
    // 10 gold and the purchase, less the 110 of the offer, leave 20, so the purchase brought 120.
    EXPECT_EQ(OnDisk(WealthType::Money::Gold), 20);
    EXPECT_TRUE(Scenes::FindFirst<StatsScreen>());
}

TEST_F(InstantOfferTest, TheShopThatComesWithItLeavesFuelToTheRide) {
    FuelPresentor::RefuelButtonClicked().Raise();
    StepSeconds(0.3);
    EXPECT_TRUE(Scenes::FindFirst<RefuelWindow>()->IsShowing());
    // The shop's window is in the scene but must stay hidden, while the refuel window is gone
    // altogether after the back key.
    EXPECT_FALSE(Scenes::FindFirst<ShopCategoryWindow>()->IsShowing());
    GoBack();
    EXPECT_FALSE(Scenes::FindFirst<RefuelWindow>());
}

TEST_F(InstantOfferTest, IsSkippedOnceItIsBought) {
    // The fixture has switched the offer on, so it is the recorded purchase that has to hold it
    // back.
    OfferInfo::OnPurchased("offer_instant");
    EndRide();
    EXPECT_TRUE(Scenes::FindFirst<StatsScreen>());
}

}  // namespace Vrumble
