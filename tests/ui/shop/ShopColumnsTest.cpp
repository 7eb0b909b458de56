/*
 * Checks how the shop window lays out and selects its columns, and how categories and offers
 * behave when opened outside it. The first tests change the catalogue or the loaded prefabs, place
 * the window only afterwards and step a few frames, since the window is expected to stand by what
 * it finds when it starts. The later ones open the hub and play by presses, changing the garage or
 * the fuel between them to see that open windows follow.
 */
#include <fstream>
#include <string>
#include <vector>

#include "SetFields.h"
#include "TemporaryFolder.h"
#include "economy/garage/Garage.h"
#include "economy/offers/OfferSettings.h"
#include "economy/shop/ShopCatalog.h"
#include "economy/shop/ShopCategory.h"
#include "economy/widgets/ClickableWealth.h"
#include "engine/assets/Assets.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollView.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/shop/ShopScreenTest.h"
#include "ui/shop/columns/ShopCategoryButton.h"
#include "ui/shop/columns/ShopCategoryView.h"
#include "ui/shop/columns/ShopItemView.h"
#include "ui/shop/columns/ShopWindow.h"
#include "ui/shop/offers/AllOffersInfoWindow.h"
#include "ui/shop/offers/OfferItemView.h"
#include "ui/shop/offers/OfferWindow.h"
#include "ui/shop/sponsors/SponsorsContentButton.h"

namespace Vrumble {

namespace {

class ShopColumnsTest : public ShopScreenTest {
protected:
    /// A copy of a template whose fields are set before it starts.
    ShopWindow& MakeShop(const std::string& fields = "{}") {
        ShopWindow& shop = *Place("ShopWindow").Get<ShopWindow>();
        SetFields(shop, fields);
        return shop;
    }
    static RectTransform& Strip(ShopWindow& shop) { return *shop.GetInChildren<ScrollView>()->Content(); }
};

}  // namespace

// A column of n cells is n * 560 + (n + 1) * 50 wide. Five items take three cells, hence 1880, and
// the next column begins at 200 + 1880 + 80 = 2160. That one has two cells, hence 1270, and the
// last begins at 2160 + 1270 + 80 = 3510.
TEST_F(ShopColumnsTest, ColumnsStandAndAreReachedByTheirWidths) {
    std::vector<ShopCategory>& categories = ShopCatalog::Current().Categories();
    categories.pop_back();
    categories[0].Items().resize(5);
    categories[2].Items().resize(1);
    auto& column = *Assets::Load<ShopCategoryView>("Prefabs/UI/Shop/Column");
    // These are changes to the loaded prefab, not to a copy, so they have to come before the shop
    // that shows its columns.
    SetFields(column, R"({ "spacing": { "x": 50, "y": 50 } })");
    column.GetInChildren<ShopItemView>(true)->GetRectTransform().SetSizeDelta({560, 560});
    Display::SetSize(1920, 720);
    ShopWindow& shop = MakeShop(R"({ "leftIndent": 200, "spacing": 80 })");
    Step(3);

    std::vector<float> places, shown;
    for (Transform* view : Strip(shop).Children()) places.push_back(RectTransform::From(view)->AnchoredPosition().x);
    EXPECT_THAT(places, testing::ElementsAre(200, 2160, 3510));
    // Column 1 is centred: 2160 + 1270 / 2 - 1920 / 2 = 1835. Index -1 wraps to the last column,
    // where the strip stops with its end at the screen's edge: 3510 + 660 - 1920 = 2250. Index 3
    // wraps to the first, which rests at its own left edge, 200.
    for (const int index : {1, -1, 3}) {
        shop.ChangeActiveCategory(index);
        shown.push_back(Strip(shop).AnchoredPosition().x);
    }
    EXPECT_THAT(shown, testing::ElementsAre(-1835, -2250, -200));

    // The left edge of the screen is still over column 0, which ends at 2080, but its middle is at
    // 1500 + 960 = 2460, inside column 1.
    Strip(shop).SetAnchoredPosition({-1500, 0});
    Step();
    EXPECT_EQ(shop.CurrentCategoryIndex(), 1) << "the tabs follow the finger";
}

// Index 0 stays although no column has it. An error written on the way fails the test too, when
// the fixture is destroyed.
TEST_F(ShopColumnsTest, AShopWithoutColumnsDoesNothing) {
    ShopCatalog::Current().Categories().clear();
    ShopWindow& shop = MakeShop();
    Step(3);
    shop.OnRefuelButtonClicked();
    shop.ChangeActiveCategory(2);
    Strip(shop).SetAnchoredPosition({-50, 0});
    Step(3);
    EXPECT_EQ(shop.CurrentCategoryIndex(), 0);
}

// Gold is chosen while the special column still stands, at index 2. When that column goes, gold
// moves to 1, and the current index has to move with it, or the player would end up in the
// neighbouring column.
TEST_F(ShopColumnsTest, TheSpecialColumnGoesWhenItHasNothing) {
    Assets::Load<SceneObject>("Prefabs/UI/Shop/OffersColumn")
        ->GetInChildren<SponsorsContentButton>(true)
        ->Owner()
        .SetActive(false);
    ShopWindow& shop = MakeShop();
    SetReference(shop, "mainMenuWindow", *home);
    Step();
    shop.OnWealthTypeClicked(&gold);
    EXPECT_EQ(shop.CurrentCategoryIndex(), 2);
    Step(5);
    EXPECT_EQ(shop.Owner().GetAllInChildren<ShopCategoryButton>().size(), 4u);
    EXPECT_EQ(shop.IndexOfCategoryView(&gold), 1);
    EXPECT_EQ(shop.CurrentCategoryIndex(), 1);
}

// No shop window is placed here, only the hub. The first purchase is cancelled, so 20 gold on the
// disk means that just the second one went through, and the empty history that closing the
// category leaves no window behind.
TEST_F(ShopColumnsTest, WithoutAShopACategoryOpensAlone) {
    OpenHub();
    Hold(bolts, 10);
    ClickableWealth::InvokeWealthClicked(&gold);
    StepSeconds(0.4);
    for (const char* button : {"Gold 20", "Cancel", "Gold 20", "Buy", "Ok", "Close"}) Press(button);
    EXPECT_EQ(OnDisk(gold), 20);
    EXPECT_THAT(NavigableWindow::History(), testing::IsEmpty());
}

// The pack takes the car from 880 to 940 blueprints and then disappears, until a newly opened car
// can use it. The shop isn't reopened in between, so it has to notice the changes by itself.
TEST_F(ShopColumnsTest, AnOpenShopFollowsWhatThePlayerCanUse) {
    OpenHub();
    Hold(gold, 30);
    Garage::SetBlueprints("Juggernaut", 880);
    ClickableWealth::InvokeWealthClicked(&WealthType::Stuff::Fuel);
    StepSeconds(0.4);
    for (const char* button : {"Blueprints60", "Buy", "Ok"}) Press(button);
    EXPECT_EQ(Wealth::Load()->GetGarage().Cars().at("Juggernaut").blueprints, 940);
    EXPECT_FALSE(Reach("Blueprints60"));
    Garage::OpenCar("Mamba");
    Step(3);
    EXPECT_TRUE(Reach("Blueprints60"));
    EXPECT_FALSE(Reach("Fuel 20")) << "fuel is endless";
    TurnFuelOn();
    Step(3);
    EXPECT_TRUE(Reach("Fuel 20"));
}

// Surplus blueprints are made up for at 4 bucks each: 500 + 40 * 4 = 660 in the offer and 2000 +
// 60 * 4 = 2240 for the box. The offer is already open when the garage changes and no frame is
// stepped before the reading, so its text must change at once.
TEST_F(ShopColumnsTest, OffersAndBoxesTellWhatThePlayerWouldGetNow) {
    OpenHub();
    OfferWindow& offer = *Place("DefaultOfferWindow").Get<OfferWindow>();
    offer.Assign(OfferSettings::Current().GetOffer("offer_starter"));
    offer.Show();
    NavigableWindow& boxes = *Place("LootboxInfoWindow").Get<NavigableWindow>();
    EXPECT_TRUE(Reads("500"));
    Garage::SetBlueprints("Juggernaut", 1000);
    EXPECT_TRUE(Reads("660")) << "bucks for 40 blueprints that no car can take";
    boxes.Show();
    EXPECT_TRUE(Reads("2240")) << "and for 60";
}

TEST_F(ShopColumnsTest, DevelopersOpenAnyOffer) {
    OpenHub();
    Place("AllOffersInfoWindow").Get<AllOffersInfoWindow>()->Show();
    StepSeconds(0.4);
    EXPECT_TRUE(Reads("id: offer_vault, price: 240"));
    Press("Offer");
    EXPECT_TRUE(Says("offer.starter.title"));

    // The item view is read without a frame in between, so Init itself has to fill in the texts.
    Place("Offers/ItemView").Get<OfferItemView>()->Init(OfferSettings::Current().GetOffer("offer_workshop"));
    EXPECT_TRUE(Reads("1200") && Reads("200") && Reads("85"));
}

}  // namespace Vrumble
