/*
 * Drives the garage row of the menu by drags, button presses and direct calls, and checks which
 * car stands in the middle and what is paid for it. Places are measured from the middle, where a
 * settled car is at 0 and its neighbour at 6.6. Most tests set money or cars first and then open
 * the menu. The last ones go through the whole row and check the models themselves: their parts,
 * skins and size.
 */
#include <gmock/gmock.h>
#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "SetFields.h"
#include "economy/garage/Garage.h"
#include "economy/prices/ScriptableMoneyPrice.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"
#include "engine/math/Color.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"
#include "engine/platform/Display.h"
#include "engine/scene/Transform.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/menu/MenuTest.h"
#include "ui/menu/garage/ShowroomCar.h"
#include "vehicles/catalogue/skins/SkinData.h"

namespace Vrumble {
namespace {

using GarageCarouselTest = MenuTest;

TEST_F(GarageCarouselTest, RowFollowsTheFingerAndSettlesOnTheNearestCar) {
    OpenMenu();
    Showroom().OnSetIndexFromButton(2);
    StepSeconds(1.6);
    // 384 pixels of drag move the row by one car, which is 6.6 units, on a screen 1280 wide.
    const float car = 0.3f * 1280;
    // Halves go to the even index.
    for (const auto& [way, index] : {std::pair(-0.5f, 2), {-1.f, 3}, {-0.5f, 4}, {0.4f, 4}}) {
        SCOPED_TRACE(testing::Message() << way << " to " << index);
        const std::string before = Centred();
        // The rows build on each other. From 2, half a car makes 2.5 and falls back to 2; a whole
        // one leads to 3; half of one more makes 3.5 and goes to 4; and 0.4 back makes 3.6, which
        // is 4 again.
        Drag(way * car);
        EXPECT_NEAR(PlaceOf(before), way * 6.6f, 0.01f);
        Release(1.6);
        EXPECT_EQ(Centred(), Showroom().Row()[index].ModelName());
        EXPECT_EQ(PlaceOf(Centred()), 0);
    }

    Display::SetSize(2560, 1440);
    Step();
    const std::string before = Centred();
    // The same 384 pixels are now 0.15 of the width, so the car moves 3.3.
    Drag(-car);
    EXPECT_NEAR(PlaceOf(before), -3.3f, 0.01f) << "half as far on a screen twice as wide";
}

TEST_F(GarageCarouselTest, RowLoopsAndAllCarsComeToRestOnTheirPodiums) {
    OpenMenu();
    // From the first car, one step back leads round to the other end of the row.
    Press("Previous");
    StepSeconds(3.2);
    EXPECT_EQ(Centred(), "Vectorean");
    EXPECT_NEAR(PlaceOf("Juggernaut"), 6.6f, 0.01f);
    // Centring a car is enough to store it as the last used, even when Play can't be reached for
    // it.
    EXPECT_EQ(Wealth::Total().GetGarage().LastUsedCar(), "Vectorean");
    EXPECT_FALSE(Sight::Reach("Play"));
    for (int i = 0; i < Showroom().Row().Count(); ++i) {
        const Transform& car = *Showroom().Row()[i].GetTransform().Children().front();
        EXPECT_NEAR(car.LocalPosition().y, 0, 0.12f) << car.Name();
        EXPECT_LT(Angle(car.LocalRotation(), Quaternion::Identity()), 3) << car.Name();
    }
}

TEST_F(GarageCarouselTest, AfterSortingTheCentredCarIsTheOneShownAndBought) {
    // With Loverboy open, Stag and Mamba change their places when the row is sorted by rarity.
    Garage::OpenCar("Loverboy");
    // The price is set here so that the sums below hold: 5000 - 2400 = 2600.
    SetFields(*Assets::Load<ScriptableMoneyPrice>("Cars/Prices/Stag"),
              R"({ "price": { "moneyType": "Money.Bucks", "amount": 2400 } })");
    Hold(bucks, 5000);
    OpenMenu();
    Centre("Loo");
    // Both checks use place 3: after sorting, the row stays at its place and another car stands
    // there. The name shown must follow that car.
    ASSERT_EQ(Showroom().Row().IndexOf("Loo"), 3);
    Press("Rare");
    ASSERT_EQ(Showroom().Row().IndexOf("Mamba"), 3);
    EXPECT_EQ(Centred(), "Mamba");
    EXPECT_TRUE(Sight::Reads("Mamba"));
    StepSeconds(1.2);
    EXPECT_NEAR(PlaceOf("Stag"), 6.6f, 0.01f);

    Press("Next");
    EXPECT_TRUE(Sight::Reads("2400"));
    Press("Buy");
    EXPECT_TRUE(OnDisk("Stag").IsOpened());
    EXPECT_EQ(Centred(), "Stag");
    EXPECT_EQ(PlaceOf("Stag"), 0);
    EXPECT_TRUE(Sight::Reach("Play"));

    // A second claim for the car that is already open must leave the 2600 as they are.
    Showroom().ClaimPurchase();
    EXPECT_EQ(Money::CurrentBucks(), 2600) << "an open car is never paid for";
}

TEST_F(GarageCarouselTest, OnlyTheCarThatWasPressedForIsBought) {
    Hold(bucks, 9000);
    OpenMenu();
    Centre(Showroom().Row()[Showroom().Row().IndexOf("Stag") - 1].ModelName());
    // The taps go straight into the queue with two steps between them, so Next comes while the
    // purchase is still under way. Moving on to Stag must then cost nothing.
    InputQueue::Tap(Sight::Await("Buy", [this] { Step(); }).value());
    Step(2);
    InputQueue::Tap(*Sight::Reach("Next"));
    StepSeconds(0.4);
    EXPECT_EQ(Centred(), "Stag");
    EXPECT_EQ(Money::CurrentBucks(), 9000);
}

TEST_F(GarageCarouselTest, CarThatIsTooDearLeadsToTheShop) {
    // One less than the 2400 used in the sorting test. Here the price comes from the asset and has
    // to be above this sum.
    Hold(bucks, 2399);
    OpenMenu();
    Centre("Stag");
    Press("Buy");
    EXPECT_FALSE(Garage::IsCarOpened("Stag"));
    EXPECT_EQ(Money::CurrentBucks(), 2399);
    EXPECT_NE(NavigableWindow::Current(), NavigableWindow::Main());
}

TEST_F(GarageCarouselTest, LockedCarLeadsToItsBoxAndTheCarWonIsCentred) {
    Hold(gold, 1000);
    OpenMenu();
    std::string won;
    // Which car the box gives isn't fixed, so its name is taken from the event.
    listening.Add(Garage::CarOpened().Subscribe([&](const Garage::NamedCarInfo& car) { won = car.ModelName(); }));
    Centre("Molerat");
    Press("Buy");
    StepSeconds(0.4);
    // The first press leads to the box, the second one buys it.
    Press("Buy");
    EXPECT_LT(Money::Get(gold), 1000);
    CollectAll();
    ASSERT_NE(won, "");
    EXPECT_EQ(Centred(), won);
    EXPECT_EQ(PlaceOf(won), 0);
}

TEST_F(GarageCarouselTest, NewSkinKeepsPartsAndLockedLook) {
    Garage::SetLevel("Stag", 7);
    OpenMenu();
    // A new skin replaces what GetView returns, so the view is asked for again in each check,
    // while the reference to the car stays good.
    Garage::ObtainSkin("Stag", "winter");
    const ShowroomCar& car = Showroom().Row()[Showroom().Row().IndexOf("Stag")];
    EXPECT_EQ(car.GetView()->SkinName(), "winter");
    EXPECT_NE(car.GetView()->Renderers().front()->GetMaterial()->GetColor(), Color::White());

    Garage::OpenCar("Stag");
    EXPECT_EQ(car.GetView()->Renderers().front()->GetMaterial()->GetColor(), Color::White());
    const auto parts = [&] { return std::ranges::count_if(car.GetView()->Renderers(), &Renderer::IsActive); };
    const auto atSeven = parts();
    // Level 7 brings a part, so going back to 6 takes away exactly one.
    Garage::SetLevel("Stag", 6);
    car.ShowLevel();
    EXPECT_EQ(parts(), atSeven - 1);
}

TEST_F(GarageCarouselTest, EverySkinGainsAPartAtLevels4And7And10) {
    OpenMenu();
    for (int i = 0; i < Showroom().Row().Count(); ++i) {
        ShowroomCar& car = Showroom().Row()[i];
        for (const SkinData& skin : car.Car().Skins().All()) {
            car.Wear(*skin.view);
            std::vector<int> gains;
            std::ptrdiff_t before = 0;
            for (int level = 1; level <= 10; ++level) {
                car.GetView()->ActualizeProgressionElements(level);
                const auto shown = std::ranges::count_if(car.GetView()->Renderers(), &Renderer::IsActive);
                // The exchange stores the new count and hands back the old one. Level 1 is left
                // out, since its count is compared with 0 and would always look like a gain.
                if (std::exchange(before, shown) < shown && level > 1) gains.push_back(level);
            }
            EXPECT_THAT(gains, testing::ElementsAre(4, 7, 10)) << car.ModelName() << " " << skin.Name();
        }
    }
}

TEST_F(GarageCarouselTest, NoCarReachesUnderTheArrowsOnATablet) {
    Display::SetSize(1280, 960);
    OpenMenu();
    // The room is counted in pixels from the middle of the screen, 640, to 36 short of the arrow's
    // point.
    const float room = Sight::Await("Next", [this] { Step(); })->x - 36 - 640;
    for (int i = 0; i < Showroom().Row().Count(); ++i) {
        const Bounds hull = Showroom().Row()[i].GetView()->Renderers().front()->LocalBounds();
        // Whichever way it has turned, its nose and tail stay on a circle.
        const float reach = std::max(hull.Max().z, -hull.Min().z);
        for (int degrees = 0; degrees < 180; degrees += 5) {
            // The end is turned about the origin, where a centred car stands, so no car has to be
            // brought there first.
            const Vector3 end = Quaternion::Euler(0, float(degrees), 0) * Vector3(0, 1, reach);
            EXPECT_LT(Camera::Main()->ToScreen(end).x - 640, room) << Showroom().Row()[i].ModelName();
        }
    }
}

}  // namespace

}  // namespace Vrumble
