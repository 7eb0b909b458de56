/*
 * Drives menu buttons, a composer of several buttons and a tab button through their states, and
 * checks what a player would see and which callbacks come. The buttons are built from JSON whose
 * fields point at child objects, and their look is boiled down to one string, so that a single
 * comparison covers presence, usability, colour and the optional blocks. Clicks are followed by a
 * short stretch of time, because the listeners hear of them with a delay.
 */
#include "TemplatesTest.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/MenuButton.h"
#include "ui/framework/buttons/MenuButtonComposer.h"
#include "ui/framework/buttons/TabButton.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/texts/TimerView.h"

namespace Vrumble {
namespace {

/// Counts how often a menu button has come or gone.
struct ActivityListener : Component {
    // Hear is registered here so that the JSON of a button can name it as the call behind
    // OnActiveStatusChanged.
    REFLECT_CLASS(ActivityListener, BASES(Component) CALLS(Hear))
    void Hear() { ++heard; }
    int heard = 0;
};

class MenuButtonsTest : public TemplatesTest {
protected:
    // Builds a fresh button on each call, so a test may hold several. "#Name" points at a child
    // and "#" at the object itself. The timer and its block are one object, and so are the
    // coming-soon text and its block, so each pair appears in a look under one name.
    MenuButton& MakeButton() {
        return Make<MenuButton>(R"({ "components": [
            { "type": "RectTransform", "hold": "BottomLeft", "sizeDelta": [100, 100] }, { "type": "SpriteImage" },
            { "type": "Button" }, { "type": "ActivityListener" },
            { "type": "MenuButton", "title": "#Title", "icon": "#Icon", "alert": "#Alert", "specialObject": "#Special",
              "timerBlock": "#Timer", "timer": "#Timer", "comigSoonBlock": "#Soon", "comingSoonText": "#Soon",
              "disableColor": "#000000", "coloredObjects": ["#Icon"],
              "OnActiveStatusChanged": [{ "target": "#:ActivityListener", "call": "Hear" }] } ],
            "children": [
              { "name": "Title", "components": [{ "type": "RectTransform" }, { "type": "Text" }, { "type": "TextGUI" }] },
              { "name": "Icon", "components": [{ "type": "RectTransform" }, { "type": "SpriteImage" }] },
              { "name": "Alert", "components": [{ "type": "RectTransform" }, { "type": "SpriteImage" }] },
              { "name": "Special" },
              { "name": "Timer", "components": [ { "type": "RectTransform" }, { "type": "Text" }, { "type": "TextGUI" },
                { "type": "TimerView", "label": "#" } ] },
              { "name": "Soon", "components": [{ "type": "RectTransform" }, { "type": "Text" }, { "type": "TextGUI" }] } ] })");
    }
    /// What of the button is seen.
    static std::string LookOf(const MenuButton& button) {
        // The words come in a fixed order: presence, usability, icon colour, then the active
        // optional children. A locked button with an alert reads "there locked dark Alert".
        std::string look = button.Owner().IsActiveSelf() ? "there " : "gone ";
        look += button.Interactable() ? "usable " : "locked ";
        look += button.Icon()->GetColor() == Color::White() ? "bright" : "dark";
        // The names follow the order of the children in the JSON, not the order in which a test
        // switched them on. Title and Icon are left out.
        for (const Transform* child : button.GetTransform().Children())
            if (child->Owner().IsActiveSelf() && child->Name() != "Title" && child->Name() != "Icon")
                look += " " + child->Name();
        return look;
    }
};

TEST_F(MenuButtonsTest, ItsStateShows) {
    MenuButton& button = MakeButton();
    // A reference to the live counter, so the later checks read its current value.
    int& changes = button.Get<ActivityListener>()->heard;
    button.ResetState();
    EXPECT_EQ(LookOf(button), "there usable bright");
    button.SetState(ButtonState::NonInteractable);
    EXPECT_EQ(LookOf(button), "there locked dark");
    // Resetting a button that is already there and locking it don't count as coming or going.
    EXPECT_EQ(changes, 0);
    button.ApplyUnavailableWindowState();
    // Being unavailable takes the place of the earlier lock: the object is inactive, but usable
    // and bright again beneath that.
    EXPECT_EQ(LookOf(button), "gone usable bright");
    EXPECT_EQ(changes, 1);
    button.SetComingSoon(true);
    // Coming soon brings the hidden button back and locks it in the same call.
    EXPECT_EQ(LookOf(button), "there locked dark Soon");
    button.SetAlert(true);
    button.SetSpecialObjectState(true);
    button.SetTimer(DateTime::Now() + TimeSpan::FromSeconds(90));
    // Soon was switched on first but stands last, as its child does.
    EXPECT_EQ(LookOf(button), "there locked dark Alert Special Timer Soon");
    button.ResetState();
    EXPECT_EQ(LookOf(button), "there usable bright");
}

TEST_F(MenuButtonsTest, TheTimerGoesWhenItsTimeIsOver) {
    MenuButton& button = MakeButton();
    button.ResetState();
    button.SetTimer(DateTime::Now() + TimeSpan::FromSeconds(2));
    StepSeconds(1.5);
    // 1.5 of the 2 seconds have passed, so the block is still there; a second later, at 2.5, it
    // must have gone while the button itself stays usable.
    EXPECT_EQ(LookOf(button), "there usable bright Timer");
    StepSeconds(1);
    EXPECT_EQ(LookOf(button), "there usable bright");
}

TEST_F(MenuButtonsTest, AComposerSpeaksForAllAndTheFirstAnswers) {
    MenuButton& first = MakeButton();
    MenuButton& second = MakeButton();
    auto& both = *SceneObject::Create("Both")->Add<MenuButtonComposer>();
    both.AddButton(&first);
    both.AddButton(&second);
    int clicks = 0, opened = 0;
    const Disposable listening = both.AddClicked([&] { ++clicks; });
    both.Init("Shop", nullptr, [&] { ++opened; });
    both.SetAlert(true);
    EXPECT_TRUE(second.IsAlert());
    EXPECT_EQ(second.Title()->GetText(), "Shop");
    second.SetAlert(false);
    // The second button's alert is off and the first one's is still on: the composer answers with
    // the state of the first button added.
    EXPECT_TRUE(both.IsAlert());
    for (MenuButton* button : {&first, &second}) button->Get<Button>()->Click();
    StepSeconds(0.2);
    // Each of the two buttons reports to both callbacks, which makes two and two.
    EXPECT_EQ(std::pair(clicks, opened), std::pair(2, 2));
    listening.Dispose();
    first.Get<Button>()->Click();
    StepSeconds(0.2);
    // Disposing ends the AddClicked subscription alone. The callback given to Init still runs, so
    // opened rises to 3 while clicks stays at 2.
    EXPECT_EQ(std::pair(clicks, opened), std::pair(2, 3));
}

TEST_F(MenuButtonsTest, ATabShowsThatItIsChosen) {
    auto& tab = Make<TabButton>(R"({ "components": [ { "type": "RectTransform" }, { "type": "SpriteImage" },
        { "type": "Button" },
        { "type": "TabButton", "button": "#", "background": "#", "normal": "#000000", "select": "#FF0000" } ] })");
    const auto color = [&] { return tab.Get<SpriteImage>()->GetColor(); };
    EXPECT_EQ(color(), Color(0, 0, 0));
    int clicks = 0;
    tab.Clicked().Subscribe([&] { ++clicks; }).KeepForever();
    tab.Get<Button>()->Click();
    // The click is not announced within the call; it arrives during the 0.2 seconds that follow.
    EXPECT_EQ(clicks, 0);
    StepSeconds(0.2);
    EXPECT_EQ(clicks, 1);
    tab.SetSelected(true);
    EXPECT_EQ(color(), Color(1, 0, 0));
}

}  // namespace
}  // namespace Vrumble
