/*
 * Checks what happens between a press and its effect: the action runs after a short fade, the
 * button takes no clicks meanwhile, and its picture flashes. Most tests register an action through
 * ButtonExtensions, click or tap, and then step through time to see the state during the delay and
 * after it. Others cover neighbours of the button: one that ignores drags, a pointer towards
 * distant targets and a tooltip that closes again.
 */
#include "TemplatesTest.h"
#include "core/base/WhileAlive.h"
#include "core/graphics/RideCamera.h"
#include "core/settings/Settings.h"
#include "engine/graphics/Camera.h"
#include "engine/platform/Console.h"
#include "engine/platform/services/Vibrator.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/events/EventSystem.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/buttons/CustomButton.h"
#include "ui/framework/buttons/Pointer.h"

namespace Vrumble {
namespace {

// The button fills the lower left 100 by 100, so a tap at 50, 50 hits its middle. The animation
// goes from the picture's red to black while pressed.
constexpr const char* ButtonJson = R"({ "components": [
    { "type": "RectTransform", "hold": "BottomLeft", "sizeDelta": [100, 100] },
    { "type": "SpriteImage", "color": "#FF0000" },
    { "type": "Button" },
    { "type": "ButtonGraphicsAnimation", "elements": [{ "graphicElement": "#:SpriteImage", "presed": "#000000" }] }
]})";

struct Buyer : Component {
    REFLECT_CLASS(Buyer, BASES(Component))
    void Buy() { ++bought; }
    int bought = 0;
};

class ButtonsTest : public TemplatesTest {
protected:
    // Made anew for each test, as the fixture itself is.
    Button& button = Make<Button>(ButtonJson);
};

TEST_F(ButtonsTest, TwoQuickClicksRunAnActionOnce) {
    int runs = 0;
    ButtonExtensions::OnClickUseFadeDuration(&button, [&] { ++runs; }).KeepForever();
    // With a time scale of 0 the game stands still, as in a pause. The delay is measured in real
    // time, so the action must come after 0.1 seconds in both rounds.
    for (const float timeScale : {1.f, 0.f}) {
        SCOPED_TRACE(timeScale);
        Time::SetScale(timeScale);
        runs = 0;
        Tap({50, 50});
        const double clicked = Time::RealNow();
        // This tap falls into the delay, while the button is not interactable, and must not add a
        // run.
        Tap({50, 50});
        while (runs == 0 && Time::RealNow() < clicked + 1) Step();
        EXPECT_NEAR(Time::RealNow() - clicked, 0.1, 0.02);
        // Leaves time for a wrong second run to show up before the count is checked.
        StepSeconds(0.3);
        EXPECT_EQ(runs, 1);
        EXPECT_TRUE(button.IsInteractable());
    }
}

TEST_F(ButtonsTest, APressDoesNotLookAsIfItSwitchedTheButtonOff) {
    auto& labelled = Make<Button>(R"({ "components": [ { "type": "RectTransform" },
        { "type": "SpriteImage", "color": "#FF0000" }, { "type": "Button", "labels": ["#:SpriteImage"] } ]})");
    const auto& label = *labelled.Get<SpriteImage>();
    ButtonExtensions::OnClickUseFadeDuration(&labelled, [] {}).KeepForever();
    labelled.Click();
    Step();
    EXPECT_FALSE(labelled.IsInteractable());
    // The press switches the button off for the delay, but its labels keep their normal colour.
    // They turn to the disabled look only when SetInteractable is called from outside.
    EXPECT_EQ(label.ShownColor(), label.GetColor());
    labelled.SetInteractable(false);
    EXPECT_NE(label.ShownColor(), label.GetColor()) << "somebody means it";
    StepSeconds(0.2);
    EXPECT_EQ(label.ShownColor(), label.GetColor());
}

TEST_F(ButtonsTest, AnActionThatFailsLeavesTheButtonUsable) {
    std::string errors;
    // Errors of an action end up in the console, so listening there is the way to see that the
    // exception was reported and not lost.
    const Disposable listening =
        Console::Written().Subscribe([&](const Console::Message& message) { errors += message.text; });
    ButtonExtensions::OnClickUseFadeDuration(&button, [] { throw std::runtime_error("no money"); }).KeepForever();
    button.Click();
    EXPECT_FALSE(button.IsInteractable());
    StepSeconds(0.2);
    // The button must come back even though the action threw, or one failure would block it for
    // good.
    EXPECT_TRUE(button.IsInteractable());
    EXPECT_NE(errors.find("no money"), std::string::npos);
    // The handler writes into a local string, so it must be gone before the test returns.
    listening.Dispose();
}

TEST_F(ButtonsTest, ActionsSkipWhatASceneChangeTookAway) {
    auto* buyer = SceneObject::Create("Buyer")->Add<Buyer>();
    int others = 0;
    // WhileAlive ties an action to the buyer, given either as a method or as any callable. Both
    // forms are registered, so one click buys twice.
    ButtonExtensions::OnClickUseFadeDuration(&button, WhileAlive(*buyer, &Buyer::Buy)).KeepForever();
    ButtonExtensions::OnClickUseFadeDuration(&button, WhileAlive(*buyer, [buyer] { buyer->Buy(); })).KeepForever();
    ButtonExtensions::OnClickUseFadeDuration(&button, [&] { ++others; }).KeepForever();
    button.Click();
    StepSeconds(0.2);
    EXPECT_EQ(buyer->bought, 2);

    button.Click();
    // The scene closes within the delay, between the click and its actions. The buyer is gone from
    // here on, so its count had to be read before.
    Scenes::CloseAll();
    StepSeconds(0.3);
    EXPECT_EQ(others, 2) << "what needs nobody still runs";
    // Leaves an active scene behind, since all of them were closed above.
    Scenes::ActiveOrNew();
}

TEST_F(ButtonsTest, AFlashGoesToTheOtherColourAndBackToTheOneOfTheMoment) {
    auto& face = *button.Get<SpriteImage>();
    face.SetColor(Color::White());
    const auto flash = [&] {
        float darkest = 1;
        for (int i = 0; i < 60; ++i) {
            Step();
            // Green is watched because both colours used here have some of it, 1 and 0.5, while
            // the pressed black has none.
            darkest = std::min(darkest, face.GetColor().g);
        }
        return darkest;
    };
    button.Click();
    Step(5);
    // The second click comes in the middle of the first flash. The way back must lead to white and
    // not to the half-dark shade of that moment.
    button.Click();
    EXPECT_LT(flash(), 0.2f);
    EXPECT_EQ(face.GetColor(), Color::White());

    // A colour set between two flashes becomes the one to return to, so it cannot be remembered
    // once for all.
    face.SetColor({0, 0.5f, 0});
    button.Click();
    EXPECT_LT(flash(), 0.1f);
    EXPECT_EQ(face.GetColor(), Color(0, 0.5f, 0));
}

TEST_F(ButtonsTest, CustomButtonsIgnoreDrags) {
    auto& custom = Make<CustomButton>(R"({ "components": [
        { "type": "RectTransform", "hold": "BottomRight", "sizeDelta": [200, 200] },
        { "type": "SpriteImage" }, { "type": "CustomButton" } ]})");
    int clicks = 0;
    const Disposable listening = custom.Click().Subscribe([&] { ++clicks; });
    Tap({1200, 100});
    EXPECT_EQ(clicks, 1);
    InputQueue::BeginTouch(0, {1200, 100});
    Step();
    // The touch moves by 50 before it ends, which makes it a drag, so the count stays at 1.
    InputQueue::MoveTouch(0, {1150, 100});
    InputQueue::EndTouch(0);
    Step();
    EXPECT_EQ(clicks, 1);
    listening.Dispose();
}

TEST_F(ButtonsTest, APointerShowsTheWayToWhatIsFarAway) {
    auto& pointer = Make<Pointer>(R"({ "components": [
        { "type": "RectTransform", "sizeDelta": [400, 200] }, { "type": "CanvasGroup" },
        { "type": "Pointer", "canvasGroup": "#:CanvasGroup", "pointerArea": "#", "pointer": "#Arrow" } ],
        "children": [ { "name": "Arrow", "components": [{ "type": "RectTransform" }] } ]})");
    Transform& arrow = *pointer.GetTransform().Find("Arrow");
    EXPECT_FALSE(pointer.IsVisible());

    RideCamera::SetCurrent(SceneObject::Create("Camera")->Add<Camera>());
    // Places are measured from the middle of the 400 by 200 area: a target ahead puts the arrow at
    // the upper edge, 100 up, and one to the left at the side, 200 out. At a distance of 10 the
    // pointer hides but the arrow is still moved.
    const struct {
        Vector3 target;
        Vector3 place;
        bool isVisible;
    } cases[] = {
        {{0, 0, 20}, {0, 100, 0}, true},   {{-20, 0, 0}, {-200, 0, 0}, true}, {{20, 0, 0}, {200, 0, 0}, true},
        {{0, 0, -20}, {0, -100, 0}, true}, {{0, 0, 10}, {0, 100, 0}, false},
    };
    for (const auto& each : cases) {
        pointer.SetTarget(each.target);
        Step();
        EXPECT_LT(Distance(arrow.LocalPosition(), each.place), 0.1f) << each.target.x << ' ' << each.target.z;
        EXPECT_EQ(pointer.IsVisible(), each.isVisible);
    }
    auto* moving = SceneObject::Create("Target");
    moving->GetTransform().SetPosition({0, 0, 50});
    // A transform is followed: the target moves below without another SetTarget, and the pointer
    // hides once it is near.
    pointer.SetTarget(&moving->GetTransform());
    Step();
    EXPECT_TRUE(pointer.IsVisible());
    moving->GetTransform().SetPosition({0, 0, 5});
    Step();
    EXPECT_FALSE(pointer.IsVisible());
}

TEST_F(ButtonsTest, ATooltipGoesWithTheNextPressOrInTime) {
    auto& tip = Make(R"({ "components": [
        { "type": "RectTransform", "hold": "Right" }, { "type": "SpriteImage" }, { "type": "Button" },
        { "type": "TooltipShower", "_button": "#:Button", "_objectToShow": "#Tip", "_time": 1 } ],
        "children": [ { "name": "Tip", "active": false, "components": [{ "type": "RectTransform" }] } ]})");
    SceneObject& shown = tip.GetTransform().Find("Tip")->Owner();
    Tap({1230, 360});
    EXPECT_TRUE(shown.IsActiveSelf());
    // Together the two waits make 1.1 seconds, just past the _time of 1, so the tip is seen on
    // both sides of its end.
    StepSeconds(0.8);
    EXPECT_TRUE(shown.IsActiveSelf());
    StepSeconds(0.3);
    EXPECT_FALSE(shown.IsActiveSelf());

    Tap({1230, 360});
    EXPECT_TRUE(shown.IsActiveSelf());
    // A press anywhere else closes the tip at once, long before its time is over.
    Tap({50, 50});
    EXPECT_FALSE(shown.IsActiveSelf());
}

}  // namespace
}  // namespace Vrumble
