/*
 * Plays the shop, the offers, the wheel, the machines and the workshop through the menu, pressing
 * buttons by their labels, and checks what the player pays and gets. A test sets the wallet with
 * Hold(), opens a window, presses its way to a purchase and compares the wallet in memory or on
 * disk. Chance starts from a fixed seed and MoveClock() shifts the time, so prizes and due dates
 * can be brought about at will. AlwaysOnDisk() adds a rule that the save must meet after each
 * frame, which catches a price that is saved apart from its goods.
 */
#include <algorithm>
#include <cstdint>
#include <functional>
#include <string>

#include "OnDisk.h"
#include "app/adverts/Ads.h"
#include "app/profile/OfferCache.h"
#include "app/profile/Profile.h"
#include "core/Vrumble.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/SaveLoader.h"
#include "core/values/WeightedExtensions.h"
#include "economy/display/RewardShower.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/offers/Offer.h"
#include "economy/offers/OfferSettings.h"
#include "economy/shop/FortuneWheelSettings.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/input/InputQueue.h"
#include "engine/input/Key.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/time/DateTime.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/menu/MenuTest.h"
#include "ui/shop/columns/ShopWindow.h"
#include "ui/shop/hub/ShopItemWindow.h"
#include "ui/shop/machines/WheelOfFortuneWindow.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

namespace {

/// The shop, the offers and the machines in the game's own menu, for a player who has unlocked them all.
class MenuShopTest : public MenuTest {
protected:
    MenuShopTest() { Random::Shared() = Random(1); }

    // The timeline reward is granted before the menu opens, so the windows are unlocked from the
    // start. Home is opened twice because two offers may show themselves in turn, and the button
    // is pressed once both are out of the way.
    void Open(const std::string& button) {
        Wealth::Total().OnGainedTimelineReward(2);
        OpenMenu();
        NavigableWindow::OpenHomeWindow();
        StepSeconds(0.2);  // the first offer's end brings the second
        NavigableWindow::OpenHomeWindow();
        StepSeconds(0.4);
        Press(button);
    }
    static std::int64_t Saved(const WealthType& type) { return Vrumble::OnDisk(type); }
    /// As a game would find it that is killed after any frame from now on.
    void AlwaysOnDisk(std::function<bool()> holds) {
        // The save must agree with the wallet before the first frame is checked. A failed ASSERT
        // leaves only the lambda, so the test itself runs on.
        Wealth::SaveTotal();
        listening.Add(Streams::EveryLateFrame().Subscribe([holds](Unit) { ASSERT_TRUE(holds()); }));
    }
    static void MoveClock(double hours) { clock.SetUtcTicks(clock.UtcTicks() + TimeSpan::FromHours(hours).ticks); }
    /// Seeds chance so that the next spin stops at that sector.
    static void RigWheel(int winner) {
        // Tries the seeds 1, 2, 3 and so on, drawing once from each with the wheel's own weights.
        // The seed that hits is set again because the trial has used up its first draw. Call this
        // right before the spin, since a draw in between would change the sector. For a sector
        // that can't be drawn the loop would not end.
        for (std::uint64_t seed = 1;; ++seed) {
            Random::Shared() = Random(seed);
            if (GetRandomIndex(FortuneWheelSettings::Current().GetWeightedRewards(8)) != winner) continue;
            Random::Shared() = Random(seed);
            return;
        }
    }
};

}  // namespace

TEST_F(MenuShopTest, ANewPlayerIsShownBothOffersAndBuysTheFirst) {
    OfferSettings::CheckActualOfferId();
    Hold(gold, 15);
    OpenMenu();
    StepSeconds(0.4);
    // Either the purchase is marked, the gold is below 15 and at least 500 bucks are there, or
    // nothing of this has happened yet. A save between the two states, such as gold taken without
    // the mark, fails.
    AlwaysOnDisk([this] {
        const bool isMarked =
            SaveLoader::LoadText(OfferCache::kCacheFileName).find("\"offer_starter\": 15") != std::string::npos;
        return isMarked ? Saved(gold) < 15 && Saved(bucks) >= 500 : Saved(gold) == 15 && Saved(bucks) == 0;
    });
    for (const char* button : {"Buy offer", "Cancel", "Buy offer", "Buy"}) Press(button);
    CollectAll();
    EXPECT_GE(Saved(bucks), 500);
    Press("Ok");
    EXPECT_TRUE(Sight::Reads("Barn find"));
    InputQueue::TapKey(Key::Escape);
    StepSeconds(0.4);
    EXPECT_EQ(NavigableWindow::Current(), NavigableWindow::Main());
    EXPECT_FALSE(Sight::Reach("First offer"));
    EXPECT_TRUE(Sight::Reach("Second offer"));

    Press("menu.shop");
    EXPECT_FALSE(Sight::Reach("Buy offer")) << "nor is it in the shop";
}

TEST_F(MenuShopTest, APressOnWhatHasJustAppearedBuysNothing) {
    OfferSettings::CheckActualOfferId();
    Hold(gold, 200);
    OpenMenu();
    for (int press = 0; press < 2; ++press) PressAtSight("Buy offer");
    EXPECT_FALSE(Sight::Reach("Buy")) << "the offer has opened by itself";
    const auto openQuestion = [this](const char* button) {
        // Taps as soon as the button can be reached and then runs just two frames, so the "Buy"
        // that is pressed next has only just appeared.
        InputQueue::Tap(Sight::Await(button, [this] { Step(); }).value());
        Step(2);
    };
    openQuestion("Buy offer");
    PressAtSight("Buy");
    for (const char* button : {"Cancel", "Close", "Close", "menu.shop"}) Press(button);
    openQuestion("Medium Box");
    PressAtSight("Buy");
    EXPECT_EQ(Money::Get(gold), 200);
    Press("Buy");
    EXPECT_LT(Money::Get(gold), 200) << "a button that looks ready takes its press";
}

TEST_F(MenuShopTest, ASecondPressPaysForNothingThatTheFirstHasBrought) {
    const auto pressTwice = [this](const char* button) {
        // The place is found once, before the first tap, so the second tap hits whatever lies
        // there half a second later.
        const Vector2 place = Sight::Await(button, [this] { Step(); }).value();
        for (int press = 0; press < 2; ++press) {
            InputQueue::Tap(place);
            StepSeconds(0.5);
        }
    };
    Hold(gold, 1000);
    Hold(bucks, 1600);
    Hold(WealthType::Money::Bolts, 1000);
    Open("menu.shop");
    pressTwice("Info");
    EXPECT_EQ(Money::Get(gold), 1000) << "the box that it tells of";
    Hold(gold, 0);
    pressTwice("Buy");
    EXPECT_EQ(Money::Get(WealthType::Money::Bolts), 1000) << "the gold that is missing for it";

    for (const char* button : {"Close", "Home", "menu.machines", "Grab"}) Press(button);
    StepSeconds(4);
    // The first press collects the car, whose price leaves 1600 - 800 = 800 bucks. If the second
    // press started the machine again, the 4 s below would let it take these as well.
    pressTwice("Collect");
    StepSeconds(4);
    EXPECT_EQ(Money::Get(bucks), 800) << "the machine's next car";
}

TEST_F(MenuShopTest, AnOfferWhoseTimeRunsOutDuringTheQuestionCostsNothing) {
    OfferSettings::CheckActualOfferId();
    Hold(gold, 15);
    Open("menu.shop");
    Press("Buy offer");
    // The question is already open when the clock passes the due date, so the time has to be
    // checked again at "Buy".
    MoveClock(49);
    Press("Buy");
    EXPECT_EQ(Money::Get(gold), 15);
    Step(2, 49 * 3600);
    StepSeconds(0.2);
    EXPECT_FALSE(Sight::Reach("Buy offer"));
}

TEST_F(MenuShopTest, ACarThatIsWonElsewhereIsNoLongerOffered) {
    OfferInfo record;
    record.firstOfferData.storeId = "offer_epic_car";
    record.firstOfferData.SetDueDate(DateTime::Now() + TimeSpan::FromHours(72));
    Profile::ActualizeOfferInfo(record);
    Open("menu.shop");
    // Makes sure that the offer was there; without this its absence at the end would prove
    // nothing.
    ASSERT_TRUE(Sight::Await("Buy offer", [this] { Step(); }));
    Garage::OpenCar(OfferSettings::Current().GetOffer("offer_epic_car")->UniqueReward()->Type()->Name());
    Step(3);
    EXPECT_FALSE(Sight::Reach("Buy offer"));
}

TEST_F(MenuShopTest, UpgradesForAFullCarAreNoLongerOffered) {
    OfferInfo record;
    record.secondOfferData.storeId = "offer_juggernaut";
    record.secondOfferData.SetDueDate(DateTime::Now() + TimeSpan::FromHours(72));
    Profile::ActualizeOfferInfo(record);
    OpenMenu();
    NavigableWindow::OpenHomeWindow();
    ASSERT_TRUE(Sight::Await("Second offer", [this] { Step(); }));
    // With its blueprints at the maximum the car has no use for more, and the offer must go within
    // three frames although its 72 hours are not over.
    Garage::SetBlueprints("Juggernaut", CarUpgradeSettings::Current().GetMaxTotalBlueprints());
    Step(3);
    EXPECT_FALSE(Sight::Reach("Second offer"));
}

TEST_F(MenuShopTest, TheShopFollowsTheSales) {
    Profile::Session().sessionsCount = 3;
    CustomPrefs::SetInt("SaleSettings/lastSaleIndex", 0);
    Hold(gold, 30);
    Open("Sale");
    EXPECT_EQ(Scenes::FindFirst<ShopWindow>()->TransitionSource(), "Bucks");
    for (const char* button : {"Bucks 500", "Buy", "Ok"}) Press(button);
    EXPECT_EQ(Saved(gold), 0);
    EXPECT_EQ(Saved(bucks), 500);

    MoveClock(24);
    StepSeconds(0.2);
    EXPECT_TRUE(Sight::Reads("Save\n50%"));
    EXPECT_FALSE(Sight::Reads("Save\n25%"));
}

TEST_F(MenuShopTest, FiveFreeBoxesThenNoneThoughTheClockGoesBack) {
    Open("menu.shop");
    Press("Free boxes");
    for (int box = 0; box < 5; ++box) {
        Press("Take");
        CollectAll();
    }
    // The sum must be above 160, which four payments of 40 would not pass.
    EXPECT_GT(Saved(bucks), 4 * 40);
    EXPECT_FALSE(Sight::Reach("Take") || Sight::Reach("Free boxes"));
    MoveClock(-24);
    StepSeconds(1.1);
    EXPECT_FALSE(Sight::Reach("Free boxes"));
    // After 24 hours back, 36 forward put the clock 12 hours past where it began.
    MoveClock(36);
    StepSeconds(1.1);
    EXPECT_TRUE(Sight::Reach("Free boxes"));
}

TEST_F(MenuShopTest, LockedWindowsNameTheirLevelAndOpenWithItsReward) {
    OpenMenu();
    EXPECT_EQ(Scenes::FindFirst<WheelOfFortuneWindow>()->GetComingSoonOptions().InfoText().ToString(), "Level 3");
    Press("Wheel");
    EXPECT_EQ(NavigableWindow::Current(), NavigableWindow::Main());

    ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::VrumblePoints, 2000);
    // The points were set directly in the score, so the window is refreshed before its text is
    // read.
    NavigableWindow::Main()->Refresh();
    EXPECT_TRUE(Sight::Reads("Collect"));
    for (const char* button : {"Wheel", "Level 3"}) Press(button);
    CollectAll();
    for (const char* button : {"Back", "Wheel"}) Press(button);
    EXPECT_TRUE(Sight::Reach("Spin"));
}

TEST_F(MenuShopTest, TheWheelPaysAtThePressAndShowsItAfterTheSpin) {
    Ads::Initialize();
    Profile::SessionControl();
    Open("Wheel");
    WheelOfFortuneWindow& wheel = *Scenes::FindFirst<WheelOfFortuneWindow>();
    RigWheel(3);
    wheel.OnSpinCkicked();
    // No frame has run since the press, so the prize is in the save before the arrow has moved.
    EXPECT_EQ(Wealth::Load()->GetGarage().Cars().at("Juggernaut").blueprints, 20);
    StepSeconds(1);
    const auto parts = wheel.Owner().GetAllInChildren<Transform>();
    const Transform& arrow = **std::ranges::find(parts, "Arrow", &Transform::Name);
    EXPECT_LT(Angle(arrow.LocalRotation(), Quaternion::Euler(0, 0, -285)), 0.2f);
    Hold(gold, 30);
    wheel.OnSpinCkicked();
    EXPECT_EQ(Money::Get(gold), 30) << "a press during the spin does nothing";
    EXPECT_FALSE(RewardShower::IsBusy());
    StepSeconds(3.2);
    CollectAll();

    MoveClock(-24);
    Profile::SessionControl();
    // Before the spin this reads 0 = (30 - 30) * 8, and after it 200 = (30 - 5) * 8: the spin
    // takes 25 gold and brings 200 bucks in one and the same save.
    AlwaysOnDisk([this] { return Saved(bucks) == (30 - Saved(gold)) * 8; });
    RigWheel(1);
    wheel.OnSpinCkicked();
    StepSeconds(4.5);
    EXPECT_TRUE(Sight::Reads("200"));
    Press("Collect");
    EXPECT_EQ(Saved(bucks), 200);

    // The 5 gold that are left don't pay for another spin, so the press leads to the shop item
    // window instead.
    Press("Spin");
    EXPECT_FALSE(wheel.IsShowing());
    EXPECT_TRUE(Scenes::FindFirst<ShopItemWindow>()->IsShowing());
}

TEST_F(MenuShopTest, AMachineIsPaidWithItsCarOrNotAtAll) {
    Hold(bucks, 800);
    Open("menu.machines");
    Press("Grab");
    EXPECT_FALSE(Sight::Reach("Grab") || Sight::Reach("Back"));
    // One buck short while the machine is running. The run then ends without a new car, so the
    // price must be met at the end of the run and not just at the press.
    Hold(bucks, 799);
    StepSeconds(4);
    EXPECT_EQ(Garage::GetBlueprintableCars().size(), 1u);
    Press("Close");  // the pack that is proposed

    Hold(bucks, 2400);
    AlwaysOnDisk([this] {
        const auto isOpened = [](const auto& car) { return car.second.IsOpened(); };
        const auto saved = Wealth::Load();
        // Each car costs 800, so the sum stays the same: 2400 + 800 * 1 at first, then 1600 + 800
        // * 2, then 800 + 800 * 3. The third run finds the machine empty and changes neither part.
        return Saved(bucks) + 800 * std::ranges::count_if(saved->GetGarage().Cars(), isOpened) == 3200;
    });
    for (int run = 0; run < 3; ++run) {
        Press("Grab");
        StepSeconds(4);
        CollectAll();
    }
    EXPECT_TRUE(Garage::IsCarOpened("Loo") && Garage::IsCarOpened("Sandy"));
    EXPECT_EQ(Money::Get(bucks), 800) << "an empty machine can't be played";
}

TEST_F(MenuShopTest, TheWorkshopSellsAllThatItsCarLacks) {
    Hold(gold, 400);
    Open("Workshop");
    // The purchase takes all 400 gold and leaves 900 blueprints in the save, after which the car
    // lacks nothing and the offer is gone.
    for (const char* button : {"Upgrade Offer", "Buy offer", "Buy"}) Press(button);
    CollectAll();
    Press("Ok");
    EXPECT_EQ(Saved(gold), 0);
    EXPECT_EQ(OnDisk("Juggernaut").blueprints, 900);
    EXPECT_FALSE(Sight::Reach("Upgrade Offer"));
}

}  // namespace Vrumble
