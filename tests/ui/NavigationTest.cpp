/*
 * Drives a stack of navigable windows, the overlay with its Back and Home buttons, dialogs and the
 * level locks of windows. Windows enter a shared history when shown; the overlay walks it back,
 * and the screens here note each show, hide and refresh, so that the order of these calls can be
 * compared. Many cases turn on timing: a button acts a moment after its click, while the back key
 * acts at once, so a second request can arrive after the first has changed everything.
 */
#include "TemplatesTest.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/navigation/NavInputHandler.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/navigation/WindowUnlocks.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/DialogWindow.h"
#include "ui/framework/windows/DummyWindow.h"

namespace Vrumble {
namespace {

// Allocated once and never destroyed, so a screen hidden as late as program exit can still write
// to it. All screens share it.
std::string& Notes() {
    static auto& notes = *new std::string();
    return notes;
}

/// Notes what happens to it under the name of its object.
struct Screen : NavigableWindow {
    REFLECT_CLASS(Screen, BASES(NavigableWindow))
    OverlayOptions GetOverlayOptions() const override { return options; }
    void OnShow() override { Notes() += Name() + "+ "; }
    void OnHide() override { Notes() += Name() + "- "; }
    void Refresh() override { Notes() += Name() + ".Refresh "; }
    // Set after the screen is built and read through GetOverlayOptions, so it must be in place
    // before Show.
    OverlayOptions options = OverlayOptions::Both;
};

class NavigationTest : public TemplatesTest {
protected:
    // Runs before each test, so each one begins with an overlay of its own; one step passes before
    // the test's first window.
    NavigationTest() {
        overlay = Make(R"({ "components": [
            { "type": "RectTransform", "hold": "Fill", "sizeDelta": [0, 0] }, { "type": "Canvas" },
            { "type": "NavigationOverlay", "backBtn": "#Back:Button", "homeBtn": "#Home:Button" } ],
            "children": [
            { "name": "Back", "components": [
                { "type": "RectTransform", "hold": "BottomLeft" }, { "type": "SpriteImage" }, { "type": "Button" } ] },
            { "name": "Home", "components": [
                { "type": "RectTransform", "hold": "BottomRight" }, { "type": "SpriteImage" }, { "type": "Button" } ] } ]})")
                      .Get<NavigationOverlay>();
        Step();
    }

    // The canvas starts disabled, so a new screen is not yet seen. The name is what the notes and
    // the history print.
    Screen& MakeScreen(const char* name, OverlayOptions options = OverlayOptions::Both) {
        auto& screen = Make<Screen>(R"({ "components": [
            { "type": "RectTransform", "hold": "Fill", "sizeDelta": [0, 0] },
            { "type": "Canvas", "enabled": false }, { "type": "SpriteImage" }, { "type": "Screen" } ]})");
        screen.Owner().SetName(name);
        screen.options = options;
        // The screen goes beneath its siblings, so its full-size image doesn't lie over the
        // overlay's buttons.
        screen.GetTransform().SetAsFirstSibling();
        return screen;
    }
    DialogWindow& MakeDialog() {
        return Make<DialogWindow>(R"({ "components": [
            { "type": "RectTransform", "sizeDelta": [400, 200] }, { "type": "Canvas" }, { "type": "SpriteImage" },
            { "type": "DialogWindow", "label": "#Text:TextGUI", "okButton": "#Ok:Button", "cancelButton": "#No:Button" } ],
            "children": [
            { "name": "Text", "components": [ { "type": "RectTransform" }, { "type": "Text" }, { "type": "TextGUI" } ] },
            { "name": "Ok", "components": [
                { "type": "RectTransform", "hold": "BottomRight" }, { "type": "SpriteImage" }, { "type": "Button" } ] },
            { "name": "No", "components": [
                { "type": "RectTransform", "hold": "BottomLeft" }, { "type": "SpriteImage" }, { "type": "Button" } ] } ]})");
    }

    // Press and release each get a step of their own, so that they fall into different frames.
    void PressBackKey() {
        InputQueue::PressKey(Key::Escape);
        Step();
        InputQueue::ReleaseKey(Key::Escape);
        Step();
    }
    // Waits long enough for the click to take effect. Tests that need the moment before that call
    // Click themselves.
    void Press(const char* button) {
        overlay->GetTransform().Find(button)->Get<Button>()->Click();
        StepSeconds(0.2);
    }

    // Reads and empties in one go, so the next comparison holds just what came after it.
    static std::string TakeNotes() { return std::exchange(Notes(), {}); }
    static std::string History() {
        std::string names;
        // Oldest window first, without separators. An entry whose window has been destroyed prints
        // as "?".
        for (const auto& window : NavigableWindow::History()) names += window ? window->Name() : "?";
        return names;
    }

    NavigationOverlay* overlay;
};

TEST_F(NavigationTest, PlayersGoOnBackAndHome) {
    Screen &main = MakeScreen("Main"), &a = MakeScreen("A"), &b = MakeScreen("B");
    main.SetAsMain();
    main.Show();
    EXPECT_EQ(TakeNotes(), "Main+ ");
    a.Show();
    b.Show();
    EXPECT_EQ(History(), "MainAB");
    Press("Back");
    Press("Home");
    // The order differs by direction. Going forward, the old window hides before the new one
    // shows. Back shows and refreshes A before B hides, so there is no gap between them. Home
    // hides A first, then refreshes Main before showing it.
    EXPECT_EQ(TakeNotes(), "Main- A+ A- B+ A+ A.Refresh B- A- Main.Refresh Main+ ");
    EXPECT_EQ(History(), "Main");
}

TEST_F(NavigationTest, BackNeverHidesTheOnlyWindow) {
    Screen& a = MakeScreen("A");
    a.Show();
    a.Show();
    // Showing a window that is already on top still adds an entry. Back removes one of the two and
    // leaves the window showing.
    EXPECT_EQ(History(), "AA");
    Press("Back");
    EXPECT_TRUE(a.IsShowing());
    EXPECT_EQ(History(), "A");
}

TEST_F(NavigationTest, BackTwiceDoesNotLeaveTheMainWindow) {
    Screen &main = MakeScreen("Main"), &a = MakeScreen("A");
    main.SetAsMain();
    main.Show();
    a.Show();
    // The key acts while the button still fades.
    overlay->GetTransform().Find("Back")->Get<Button>()->Click();
    PressBackKey();
    // The key has already gone back to Main, so the delayed click of the button finds nothing to
    // return to and must leave the history alone.
    StepSeconds(0.2);
    EXPECT_EQ(History(), "Main");
    a.Show();
    // Going forward still works after the surplus request: A takes the place of Main as usual.
    EXPECT_FALSE(main.IsShowing());
}

TEST_F(NavigationTest, WindowsChooseWhatLiesOverThem) {
    Screen& plain = MakeScreen("A", OverlayOptions::BackBtn);
    const auto isActive = [&](const char* button) {
        return overlay->GetTransform().Find(button)->Owner().IsActiveSelf();
    };
    plain.Show();
    EXPECT_TRUE(isActive("Back"));
    EXPECT_FALSE(isActive("Home"));
    MakeScreen("B", OverlayOptions::ShowPrev).Show();
    // ShowPrev leaves A visible under B. The overlay stays up too, but without its Back button.
    EXPECT_TRUE(plain.IsShowing());
    EXPECT_TRUE(overlay->IsShowing());
    EXPECT_FALSE(isActive("Back"));
    MakeScreen("C", OverlayOptions::None).Show();
    EXPECT_FALSE(overlay->IsShowing());
    PressBackKey();
    // B has no entry once C is shown: a window laid over another is not a place to return to.
    EXPECT_EQ(History(), "AC") << "without a button the key does nothing";
}

TEST_F(NavigationTest, GoneWindowsAreSkipped) {
    Screen &main = MakeScreen("Main"), &a = MakeScreen("A"), &b = MakeScreen("B");
    main.SetAsMain();
    a.Show();
    b.Show();
    DestroyNow(&a.Owner());
    TakeNotes();
    overlay->Back();
    // A's entry is dead and nothing lies before it, so Back falls through to the main window,
    // although Main had never been shown.
    EXPECT_EQ(TakeNotes(), "Main+ Main.Refresh B- ");
    b.Show();
    EXPECT_EQ(TakeNotes(), "Main- B+ ");
    overlay->Back();

    DestroyNow(&overlay->Owner());
    // With the overlay go both the history and the choice of main window. Showing and hiding still
    // work, but record nothing.
    EXPECT_EQ(History(), "");
    EXPECT_EQ(NavigableWindow::Main(), nullptr);
    TakeNotes();
    main.Hide();
    main.Show();
    EXPECT_EQ(TakeNotes(), "Main- Main+ ");
    EXPECT_EQ(History(), "") << "nothing navigates without an overlay";
}

TEST_F(NavigationTest, ASecondOverlayGoesAway) {
    SceneObject* second = Instantiate(overlay->Owner());
    // The copy is destroyed during the step, so the raw pointer can't be used afterwards; the
    // handle turns false instead.
    const Handle<SceneObject> handle = second;
    Step();
    EXPECT_FALSE(handle);
    EXPECT_EQ(NavigationOverlay::Current(), overlay);
}

TEST_F(NavigationTest, ADialogKeepsTheBackKeyFromTheWindowsBeneath) {
    // Created before the overlay's own press is judged, in the window and beside it.
    Screen &a = MakeScreen("A"), &b = MakeScreen("B");
    a.Show();
    b.Show();
    DialogWindow& dialog = MakeDialog();
    // The cast gives both entries the same pointer type, without which the braced list has no type
    // to deduce.
    for (Transform* parent : {&canvas, static_cast<RectTransform*>(&b.GetTransform())}) {
        dialog.GetTransform().SetParent(parent);
        int cancelled = 0;
        dialog.InitAndShow([] {}, [&] { ++cancelled; });
        PressBackKey();
        // The key closed the dialog and went no further: no window was taken from the history.
        EXPECT_EQ(History(), "AB");
        EXPECT_FALSE(dialog.IsShowing());
        EXPECT_EQ(cancelled, 1);
        // The callbacks given above refer to a counter that ends with this round, so they are
        // replaced before it goes.
        dialog.Init(nullptr, [] {});
    }
    dialog.Init(nullptr, [] { Notes() += "answered "; });
    TakeNotes();
    PressBackKey();
    EXPECT_EQ(TakeNotes(), "A+ A.Refresh B- ") << "hidden, it doesn't answer";
    EXPECT_EQ(History(), "A");
}

TEST_F(NavigationTest, ADialogAnswersOnce) {
    DialogWindow& dialog = MakeDialog();
    std::string answers;
    dialog.InitAndShow([&] { answers += "ok "; }, [&] { answers += "cancel "; });
    dialog.GetTransform().Find("Ok")->Get<Button>()->Click();
    dialog.GetTransform().Find("No")->Get<Button>()->Click();
    PressBackKey();
    StepSeconds(0.3);
    // Both clicks are still waiting when the key cancels at once. When they come due the dialog
    // has already been answered, so neither callback runs again.
    EXPECT_EQ(answers, "cancel ");
}

TEST_F(NavigationTest, ASceneChangeEndsWhatAPressHadBegun) {
    MakeScreen("A").Show();
    DialogWindow& dialog = MakeDialog();
    dialog.InitAndShow("?");
    for (const char* button : {"Ok", "No"}) dialog.GetTransform().Find(button)->Get<Button>()->Click();
    for (const char* button : {"Back", "Home"}) overlay->GetTransform().Find(button)->Get<Button>()->Click();
    // Two steps let the presses begin but not act, so all four are pending when the scene closes.
    Step(2);
    Scenes::CloseAll();
    // Throws away what closing itself noted; from here on silence is expected.
    TakeNotes();
    Scenes::ActiveOrNew();
    StepSeconds(0.3);
    PressBackKey();
    EXPECT_EQ(TakeNotes(), "");
    EXPECT_EQ(NavigationOverlay::Current(), nullptr);
}

TEST_F(NavigationTest, WindowsOpenWithTheirLevel) {
    EXPECT_TRUE(WindowUnlocks::IsAvailable("RatingWindow")) << "no level opens it";
    EXPECT_FALSE(WindowUnlocks::IsAvailable("LeagueWindow"));
    int gained = -1;
    // Looks at gained by reference, so the loop below changes the level without registering the
    // sources again.
    const auto isGained = [&](int level) { return level == gained; };
    WindowUnlocks::SetTimeline({[](const std::string& name) { return name == "RatingWindow" ? 3 : -1; }, isGained});
    WindowUnlocks::SetMissions({[](const std::string& name) { return name == "DummyWindow" ? 0 : 5; }, isGained});
    const struct {
        int gained;
        bool rating, wheel;
    } cases[] = {{-1, false, false}, {3, true, false}, {5, true, true}};
    // At -1 nothing opens, although isGained(-1) would hold: a level of -1 means that the source
    // has none. At 3 the timeline opens RatingWindow. At 5 the missions open both, so one gained
    // source is enough.
    for (const auto& each : cases) {
        gained = each.gained;
        EXPECT_EQ(WindowUnlocks::IsAvailable("RatingWindow"), each.rating) << gained;
        EXPECT_EQ(WindowUnlocks::IsAvailable("RandomCarsWindow"), each.wheel) << gained;
    }
    // The missions give index 0 for this window and the level is reported as 1, so it counts from
    // one.
    EXPECT_EQ(Make<DummyWindow>(R"({ "components": [{ "type": "RectTransform" }, { "type": "DummyWindow" }]})")
                  .GetOpenLevel(),
              1);
    EXPECT_TRUE(MakeScreen("A").IsAvailable());
}

}  // namespace
}  // namespace Vrumble
