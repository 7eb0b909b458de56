/*
 * Checks buying upgrades and skins for a car, from presses on the screen to the level, blueprints
 * and money that remain. Tests fill the garage and the wallet first, then open the menu and press
 * buttons by their text. Others look at the stat bars, the alert on the workshop button, how the
 * shown car turns under a finger, and the skins window that one A/B group gets instead of the
 * workshop.
 */
#include <gmock/gmock.h>
#include <algorithm>
#include <string>
#include <utility>

#include "PlainUpgradeCosts.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/abtests/AbGroup.h"
#include "core/storage/CustomPrefs.h"
#include "economy/garage/Garage.h"
#include "economy/wallet/Money.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Slider.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/menu/MenuTest.h"
#include "ui/menu/garage/ShowroomCar.h"
#include "ui/menu/workshop/CarSkinItemView.h"
#include "ui/menu/workshop/CarStatsItem.h"
#include "ui/menu/workshop/CarUpgradeWindow.h"
#include "vehicles/catalogue/CarStore.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {
namespace {

class WorkshopTest : public MenuTest {
protected:
    WorkshopTest() { UsePlainUpgradeCosts(); }
    // Sets level, blueprints and bucks outright, so a test can call it again in a loop and start
    // each case afresh.
    void OpenWorkshop(int level, int blueprints, int money) {
        Garage::SetLevel("Juggernaut", level);
        Garage::SetBlueprints("Juggernaut", blueprints);
        Hold(bucks, money);
        OpenMenu();
        Press("Workshop");
    }
    static CarUpgradeWindow& Workshop() { return *Scenes::FindFirst<CarUpgradeWindow>(); }
    // The skin on the car in the showroom, which may be one that is only tried on and not bought.
    static std::string Worn() { return Showroom().CurrentCarInfo().GetView()->SkinName(); }
};

TEST_F(WorkshopTest, UpgradeSpendsBucksAndKeepsBlueprints) {
    OpenWorkshop(4, 400, 200);
    // Blueprints add up over all levels and are not taken away. Of the 400, 300 belong to earlier
    // levels, so level 4 reads 100/100 and level 5 starts at 0/100.
    EXPECT_TRUE(Sight::Reads("100/100"));
    Press("Upgrade");
    EXPECT_EQ(OnDisk("Juggernaut").level, 5);
    EXPECT_EQ(OnDisk("Juggernaut").blueprints, 400);
    EXPECT_EQ(Money::CurrentBucks(), 0);
    for (const char* text : {"Level 5", "320", "0/100"}) EXPECT_TRUE(Sight::Reads(text)) << text;
    // The open window must follow blueprints that arrive without a press of its own; 450 in all
    // now read 50/100.
    Garage::AddBlueprints("Juggernaut", 50);  // out of a box
    EXPECT_TRUE(Sight::Reads("50/100"));
}

TEST_F(WorkshopTest, ADoublePressUpgradesOnceAndAsksForNothing) {
    // After the first upgrade, the cases leave enough for another, too few bucks, too few
    // blueprints, or too little of both. The second press must neither buy level 6 nor open the
    // shop.
    for (const auto& [blueprints, money] : {std::pair(1000, 5000), {1000, 200}, {400, 5000}, {400, 200}}) {
        OpenWorkshop(4, blueprints, money);
        // The place is found once, because the button may change its text after the first press
        // and a finger would still hit the same spot.
        const Vector2 place = Sight::Await("Upgrade", [this] { Step(); }).value();
        for (int press = 0; press < 2; ++press) {
            InputQueue::Tap(place);
            StepSeconds(0.15);
        }
        StepSeconds(0.5);
        EXPECT_EQ(Garage::GetCurrentLevel("Juggernaut"), 5);
        EXPECT_TRUE(Workshop().IsShowing() && Sight::Reach("Back")) << "something of the shop covers it";
    }
}

TEST_F(WorkshopTest, WhatIsMissingLeadsToTheShop) {
    using enum CarUpgradeWindow::UpgradeAvailability;
    const struct {
        int blueprints, money;
        CarUpgradeWindow::UpgradeAvailability state;
        // One buck short, one blueprint short, and nothing at all, against a price of 200 bucks at
        // 400 blueprints. Without bucks alone the button still says "Upgrade".
        const char* button;
    } cases[] = {{400, 199, NoBucks, "Upgrade"},
                 {399, 200, NoBlueprints, "Needs blueprints"},
                 {0, 0, NoResources, "Needs supplies"}};
    for (const auto& [blueprints, money, state, button] : cases) {
        SCOPED_TRACE(button);
        OpenWorkshop(4, blueprints, money);
        EXPECT_EQ(Workshop().UpgradeState(), state);
        Press(button);
        EXPECT_EQ(Garage::GetCurrentLevel("Juggernaut"), 4);
        EXPECT_EQ(Money::CurrentBucks(), money);
        EXPECT_FALSE(Sight::Reach(button)) << "something of the shop covers it";
    }
}

TEST_F(WorkshopTest, HighestLevelIsNeverPaidFor) {
    CarUpgradeSettings::Current().SetMaxLevel(12);  // beyond the car's own table
    OpenWorkshop(9, 5000, 9000);
    Button& upgrade = *Workshop().GetTransform().Find("Panel/Upgrade")->Get<Button>();
    // Invoke reaches the handler even if the button can no longer be touched. The first click goes
    // from level 9 to 10 for 2000 bucks, and the second must change nothing, although the settings
    // would allow 12.
    upgrade.Clicked().Invoke();
    upgrade.Clicked().Invoke();
    EXPECT_EQ(Garage::GetCurrentLevel("Juggernaut"), 10);
    EXPECT_EQ(Money::CurrentBucks(), 7000);
    EXPECT_EQ(Workshop().UpgradeState(), CarUpgradeWindow::UpgradeAvailability::MaxLevel);
}

/// A bar that is full too early hides what an upgrade brings.
TEST_F(WorkshopTest, StatBarsHaveRoomForEveryUpgrade) {
    OpenMenu();
    // One slider's top value stands for all the bars, so the greatest of the three stats at each
    // car's highest level has to fit below it.
    const float highest = Workshop().GetInChildren<CarStatsItem>(true)->GetInChildren<Slider>(true)->Highest();
    for (const PlayableArcadeCarAsset* car : CarStore::Current().GetAssets()) {
        const IVehicleProgression& progression = car->Metadata().Progression();
        const StatPoints points = progression.GetPointsAtLevel(progression.MaxLevel());
        EXPECT_LE(float(std::max({points.power, points.armor, points.mobility})), highest) << car->ModelName();
    }
}

TEST_F(WorkshopTest, AlertIsForAnUpgradeThatNobodyHasSeen) {
    // The stored text breaks off in the middle of its JSON. It has to count as nothing seen, so
    // the alert shows.
    CustomPrefs::SetString("UpgradesVisbility", "{\"Juggernaut\": [");
    Garage::SetBlueprints("Juggernaut", 100);
    Hold(bucks, 50);
    OpenMenu();
    EXPECT_TRUE(Workshop().AssotiatedButton()->IsAlert());
    // Opening the workshop is what marks the upgrade as seen, and the broken text is then
    // replaced.
    Press("Workshop");
    Press("Back");
    EXPECT_FALSE(Workshop().AssotiatedButton()->IsAlert());
    EXPECT_THAT(CustomPrefs::GetString("UpgradesVisbility"), testing::HasSubstr("\"Item2\": true"));
}

TEST_F(WorkshopTest, SkinIsTriedOnBoughtOnceAndTakenOff) {
    Hold(gold, 100);
    OpenWorkshop(1, 0, 0);
    Press("Next skin");
    EXPECT_EQ(Worn(), "midnight");
    // Leaving without taking the skin puts the old one back on.
    Press("Back");
    EXPECT_EQ(Worn(), "default");

    Press("Workshop");
    for (const char* button :
         {"Next skin", "Take skin", "Next skin", "Take skin", "Previous skin", "Take skin", "Back"})
        Press(button);
    // Three takes cost 45 together, the price of midnight alone, so putting it on again at the end
    // is free.
    EXPECT_EQ(Money::Get(gold), 55);
    EXPECT_EQ(Worn(), "midnight");
    EXPECT_EQ(OnDisk("Juggernaut").skinInfo.lastUsed, "midnight");
}

TEST_F(WorkshopTest, CarTurnsWithTheFingerAndEasesBack) {
    OpenWorkshop(1, 0, 0);
    const Transform& holder = Showroom().CurrentCarInfo().GetTransform();
    const Quaternion rest = holder.Rotation();
    // Ties a world point to the holder. Its x after the drag tells which way the car turned, which
    // an angle alone would not.
    const Vector3 nearSide = holder.ToLocal({0, 0, -1});
    Drag(150);
    EXPECT_GT(holder.ToWorld(nearSide).x, 0.5f);
    Release(2.9);
    // The car is still well turned 2.9 seconds after the finger lifts, and one second later it is
    // back within two degrees.
    EXPECT_GT(Angle(holder.Rotation(), rest), 50);
    StepSeconds(1);
    EXPECT_LT(Angle(holder.Rotation(), rest), 2);
}

TEST_F(WorkshopTest, CasualPlayersGetTheSkinsWindow) {
    // Set before the menu opens, which then offers Skins and neither the workshop nor levels.
    ABSeparator::SetGroup(ABTestNames::ab_009_casual, AbGroup(1, true));
    Hold(gold, 45);
    OpenMenu();
    EXPECT_FALSE(Sight::Reach("Workshop"));
    EXPECT_FALSE(Sight::Reach("Level"));
    Press("Skins");
    EXPECT_TRUE(CustomPrefs::GetBool("Skin Window Shown"));
    // The second entry is midnight. The wallet holds exactly its price of 45, so buying it leaves
    // nothing.
    InputQueue::Tap(Sight::MiddleOf(*RectTransform::From(&Scenes::FindAll<CarSkinItemView>().at(1)->GetTransform())));
    Step(3);
    Press("Buy skin");
    EXPECT_EQ(Money::Get(gold), 0);
    EXPECT_EQ(Worn(), "midnight");
    EXPECT_TRUE(Sight::Reach("Play")) << "buying closes it";

    // Moves on to a locked car, whose skins can be looked at but not bought.
    Press("Next");
    Press("Skins");
    EXPECT_FALSE(Sight::Reach("Buy skin")) << "not for a locked car";
    Press("Close skins");
    EXPECT_TRUE(Sight::Reach("Next"));
}

}  // namespace

}  // namespace Vrumble
