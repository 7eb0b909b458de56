/*
 * Checks the widgets that show prices, money and rewards. Each test builds its objects from JSON
 * in which "#Name" points to a child and "#" to the object itself, then feeds the widget and reads
 * back texts, icons and positions. Amounts reach a widget directly, through Init, ShowInfo or
 * Display, or through the wallet's notifications, which the money bar follows. Icons are looked up
 * by currency name in the temporary resources that the fixture fills.
 */
#include "TemplatesTest.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/prices/StoreProductPrice.h"
#include "economy/rewards/WealthReward.h"
#include "economy/wallet/Money.h"
#include "economy/widgets/ClickableWealth.h"
#include "economy/widgets/MoneyBar.h"
#include "economy/widgets/PriceIcon.h"
#include "economy/widgets/WealthBar.h"
#include "economy/widgets/WealthItem.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/showables/Showable.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {
namespace {

using Kind = WealthType::Money;

/// An icon and a text on one object each.
constexpr const char* Parts = R"("children": [
    { "name": "Icon", "components": [ { "type": "RectTransform" }, { "type": "SpriteImage" } ] },
    { "name": "Amount", "components": [ { "type": "RectTransform" }, { "type": "Text" }, { "type": "TextGUI" } ] },
    { "name": "Text", "components": [ { "type": "RectTransform" }, { "type": "Text" }, { "type": "TextGUI" } ] } ])";

class WealthWidgetsTest : public TemplatesTest {
protected:
    WealthWidgetsTest() {
        // The currencies have icons, all but bolts.
        for (const char* name : {"Money.Bucks", "Money.Gold"}) {
            std::filesystem::create_directories(resources / "Sprites/WealthType");
            std::ofstream(resources / ("Sprites/WealthType/" + std::string(name) + ".sign")) << "disc 24 24 20";
        }
    }
    // The components are pasted into a JSON array behind a comma, so pass at least one, separated
    // by commas and without brackets.
    SceneObject& MakeItem(const std::string& components) {
        return Make(R"({ "components": [ { "type": "RectTransform", "sizeDelta": [100, 50] }, )" + components + "], " +
                    Parts + "}");
    }
    static const std::string& TextOf(const SceneObject& item, int child) {
        return item.GetTransform().Children()[child]->Get<TextGUI>()->GetText();
    }
};

TEST_F(WealthWidgetsTest, APriceWithoutAnIconIsAText) {
    auto& price = *MakeItem(R"({ "type": "PriceIcon", "icon": "#Icon", "label": "#Amount", "realPriceInfo": "#Text" })")
                       .Get<PriceIcon>();
    const MoneyPrice gold(&Kind::Gold, 60);
    const StoreProductPrice real("1,99 €");
    // One widget shows all the prices in turn, so each case also has to clear what the former
    // left. Gold comes back after the store price to see the icon switched on again, and null
    // empties everything.
    const struct {
        const IShowablePrice* price;
        std::string amount, text;
    } cases[] = {{&gold, "60", ""}, {&real, "", "1,99 €"}, {&gold, "60", ""}, {nullptr, "", ""}};
    for (const auto& [shown, amount, text] : cases) {
        price.ShowInfo(shown);
        EXPECT_EQ(TextOf(price.Owner(), 1), amount);
        EXPECT_EQ(TextOf(price.Owner(), 2), text);
        EXPECT_EQ(price.Icon()->IsEnabled(), !amount.empty());
    }
}

TEST_F(WealthWidgetsTest, TheBarFollowsTheWallet) {
    // The wallet may already hold gold, so the test compares with this amount instead of a fixed
    // one.
    const std::int64_t before = Money::Get(Kind::Gold);
    // The unknown currency stands first and shares the item with gold, so it must neither stop the
    // setup nor disturb the text.
    auto& bar = *Make(std::string(R"({ "components": [ { "type": "RectTransform" }, { "type": "Canvas" },
        { "type": "WealthItem", "icon": "#Icon", "label": "#Amount" },
        { "type": "MoneyBar", "items": [ { "wealthType": { "typeName": "Money.Nonsense" }, "item": "#" },
          { "wealthType": { "typeName": "Money.Gold" }, "item": "#" } ] } ], )") +
                      Parts + "}")
                     .Get<MoneyBar>();
    // The first amount is checked after a frame. Later ones arrive with the notification itself,
    // so no step follows the Put below.
    Step();
    EXPECT_EQ(TextOf(bar.Owner(), 1), std::to_string(before));
    Money::Put(Kind::Gold, 25);
    EXPECT_EQ(TextOf(bar.Owner(), 1), std::to_string(before + 25));
    DestroyNow(&bar.Owner());
    // There is nothing left to compare: the notification must simply not reach the destroyed bar.
    Money::Put(Kind::Gold, 1);
}

TEST_F(WealthWidgetsTest, AClickTellsTheKindThatIsShown) {
    auto& item = *MakeItem(R"({ "type": "SpriteImage" }, { "type": "Button" },
        { "type": "WealthItem", "icon": "#Icon", "label": "#Amount" },
        { "type": "ClickableWealth", "wealthItem": "#", "button": "#" })")
                      .Get<WealthItem>();
    std::vector<const WealthType*> clicked;
    const Disposable listening =
        ClickableWealth::WealthClicked().Subscribe([&](const WealthType* type) { clicked.push_back(type); });
    item.Init(WealthReward(&Kind::Bucks, 7));
    item.Get<Button>()->Click();
    StepSeconds(0.2);
    // Listeners get the address of the kind itself, so it can be compared with the known
    // constants.
    EXPECT_EQ(clicked, std::vector<const WealthType*>{&Kind::Bucks});
    // The event is static and outlives this test, while the callback holds a reference to the
    // local list.
    listening.Dispose();
}

TEST_F(WealthWidgetsTest, RewardsStandInACentredRow) {
    // The bar below refers to this template by its path, so it has to be written first.
    WriteTemplate("Reward", std::string(R"({ "components": [ { "type": "RectTransform", "sizeDelta": [100, 50] },
        { "type": "WealthItem", "icon": "#Icon", "label": "#Amount" } ], )") +
                                Parts + "}");
    auto& bar = Make<WealthBar>(R"({ "components": [ { "type": "RectTransform" },
        { "type": "WealthBar", "templateItem": "@Prefabs/Reward", "horizontalSpacing": 20, "excludeEmptyIcons": true } ] })");
    const WealthReward gold(&Kind::Gold, 5);
    const Showable plain("plain", nullptr);
    // An item is 100 wide with 20 between two, so neighbours are 120 apart and three of them stand
    // at -120, 0 and 120. The reward without an icon is hidden but keeps its place; closed up, the
    // other two would stand at -60 and 60.
    const struct {
        std::vector<const IShowable*> rewards;
        std::vector<float> places;
    } cases[] = {
        {{&gold, &gold, &gold, &gold, &gold}, {-120, 0, 120}},
        {{&gold}, {0}},
        {{&gold, &plain, &gold}, {-120, 120}},
        {{}, {}},
    };
    for (const auto& [rewards, places] : cases) {
        bar.Display(rewards);
        std::vector<float> found;
        for (const Transform* child : bar.GetTransform().Children())
            if (child->Owner().IsActive())
                found.push_back(RectTransform::From(&child->Owner().GetTransform())->AnchoredPosition().x);
        EXPECT_EQ(found, places);
        // Items that aren't needed are switched off and kept for the next Display, so the number
        // of children stays at three even for an empty list.
        EXPECT_EQ(bar.GetTransform().Children().size(), 3u);
    }
}

}  // namespace
}  // namespace Vrumble
