/*
 * Puts single controls on a test canvas, feeds them queued touches, text and keys, and compares
 * the notices they send and the state they end in. Queued input reaches a control only when a
 * frame is stepped, so the steps between input and expectation matter. Many tests collect the
 * notices in one string, which checks their order and number along with their values. Points are
 * in canvas pixels, counted from the lower left corner.
 */
#include "engine/assets/Assets.h"
#include "engine/input/Input.h"
#include "engine/types/Json.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiTest.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/TextField.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/events/EventSystem.h"

namespace Engine {
namespace {

using ControlsTest = UiTest;

TEST_F(ControlsTest, ButtonsFadeInRealTime) {
    SpriteImage& face = Add<SpriteImage>("Button", canvas, {0, 0}, {100, 100});
    Button& button = *face.Owner().Add<Button>();
    const float pressed = button.Colors().pressed.r;
    EXPECT_FLOAT_EQ(button.Colors().fadeDuration, 0.1f);

    // Game time stands still for the whole test, so a fade that used it would never leave its
    // first color.
    Time::SetScale(0);
    InputQueue::BeginTouch(0, {50, 50});
    Step();
    EXPECT_TRUE(button.IsPressed());
    StepSeconds(0.05);
    // Half of the 0.1 s fade has passed, so the tint is halfway between white and the pressed
    // color.
    EXPECT_NEAR(face.Tint().r, (1 + pressed) / 2, 0.02f);
    StepSeconds(0.1);
    EXPECT_FLOAT_EQ(face.Tint().r, pressed);
    ColorBlock colors;
    colors.disabled = {1, 1, 1, 0.5f};
    button.SetColors(colors);
    button.SetInteractable(false);
    StepSeconds(0.2);
    EXPECT_FLOAT_EQ(face.Tint().a, 0.5f);
    // Fades go into the tint alone. The graphic's own color stays as it was set, even with the
    // disabled tint on top.
    EXPECT_EQ(face.GetColor(), Color::White());
}

TEST_F(ControlsTest, TogglesAndSlidersTellNewValuesOnce) {
    SpriteImage& box = Add<SpriteImage>("Toggle", canvas, {0, 0}, {100, 50});
    Toggle& toggle = *box.Owner().Add<Toggle>();
    std::string told;
    toggle.Changed().Add([&](bool isOn) { told += isOn ? "on " : "off "; }).KeepForever();
    toggle.SetOn(true);  // as it is already
    toggle.SetOn(false);
    toggle.SetOnWithoutNotice(true);
    // The silent call has turned it on again, so the tap turns it off and gives the second "off".
    Tap({50, 25});
    EXPECT_EQ(told, "off off ");

    SpriteImage& track = Add<SpriteImage>("Slider", canvas, {100, 100}, {200, 20});
    Slider& slider = *track.Owner().Add<Slider>();
    slider.SetRange(10, 20);
    std::string values;
    slider.Changed().Add([&](float value) { values += std::to_string(int(value * 10)) + " "; }).KeepForever();
    slider.SetValue(12.5f);
    slider.SetValue(12.5f);
    // Beyond the range the value is held at its end, 20, and that is what listeners are told.
    slider.SetValue(99);
    slider.SetValueWithoutNotice(11);
    InputQueue::BeginTouch(0, {150, 110});
    // The track runs from x = 100 to 300, so x = 150 is a quarter (12.5) and x = 250 three
    // quarters (17.5). The height of 500 is far off the track: once pressed, the slider follows
    // the finger anyway.
    InputQueue::MoveTouch(0, {250, 500});
    Step(2);
    InputQueue::EndTouch(0);
    // Asking for whole numbers rounds the present 17.5 to 18 and tells it as a change, the last
    // "180".
    slider.SetWhole(true);
    Step();
    EXPECT_EQ(values, "125 200 125 175 180 ");
}

TEST_F(ControlsTest, ScrollViewsFollowGlideAndSpringBack) {
    ScrollView& view = *Add<SpriteImage>("View", canvas, {0, 0}, {200, 100}).Owner().Add<ScrollView>();
    RectTransform& content = Add("Content", view.GetTransform(), {0, 0}, {1000, 100});
    view.SetContent(&content);
    int changes = 0;
    view.Changed().Add([&](Vector2) { ++changes; }).KeepForever();

    // Code moves it, by the position or by the content itself.
    view.SetPosition(Axis::Horizontal, 0.5f);
    // The content is 800 wider than the view, so half the way is 400 to the left, and -200 further
    // down is a quarter.
    EXPECT_FLOAT_EQ(content.AnchoredPosition().x, -400);
    EXPECT_EQ(changes, 1);
    Step();
    content.SetAnchoredPosition({-200, 0});
    // A move of the content itself is noticed during the next frame. The count of 2 also shows
    // that the step before didn't report the first change again.
    Step();
    EXPECT_EQ(changes, 2);
    EXPECT_FLOAT_EQ(view.Position().x, 0.25f);

    // A finger takes it along, and it glides on in the same direction, also while game time stands still.
    Time::SetScale(0);
    InputQueue::BeginTouch(0, {150, 50});
    for (float x = 140; x >= 50; x -= 10) {
        InputQueue::MoveTouch(0, {x, 50});
        Step();
    }
    // The finger went 100 to the left from -200. The tolerance leaves room for the first 10
    // pixels, which may go into recognizing the drag.
    EXPECT_NEAR(content.AnchoredPosition().x, -290, 11);
    InputQueue::EndTouch(0);
    Step();
    const float released = content.AnchoredPosition().x;
    StepSeconds(0.5);
    EXPECT_LT(content.AnchoredPosition().x, released - 50);
    // A press stops it.
    InputQueue::BeginTouch(0, {150, 50});
    Step();
    EXPECT_EQ(view.Velocity(), Vector2());
    InputQueue::EndTouch(0);
    Step();

    // Pulled beyond its end it gives way less and less, and comes back exactly.
    view.SetPosition(Axis::Horizontal, 0);
    InputQueue::BeginTouch(0, {20, 50});
    InputQueue::MoveTouch(0, {40, 50});
    // This first move begins the drag, so that the next one is measured as a pull past the end.
    Step(2);
    InputQueue::MoveTouch(0, {190, 50});
    Step();
    // The finger is now 170 from where it pressed, but the content follows by less than 100.
    EXPECT_GT(content.AnchoredPosition().x, 20);
    EXPECT_LT(content.AnchoredPosition().x, 100);
    InputQueue::EndTouch(0);
    StepSeconds(2);
    // Compared exactly on purpose: the spring has to end on 0, not just come near it.
    EXPECT_EQ(content.AnchoredPosition().x, 0);

    view.SetVelocity({-100, 0});
    StepSeconds(0.1);
    EXPECT_LT(content.AnchoredPosition().x, -5);
}

TEST_F(ControlsTest, AFlickScrollsAsFarAtEveryFrameRate) {
    ScrollView& view = *Add<SpriteImage>("View", canvas, {0, 0}, {1280, 720}).Owner().Add<ScrollView>();
    // 9000 - 1280 leaves 7720 to scroll, so the flick, at about 850, never meets the end, which
    // would hide differences between the frame rates.
    RectTransform& content = Add("Content", view.GetTransform(), {0, 0}, {9000, 720});
    view.SetContent(&content);
    for (const int frameRate : {20, 30, 60, 144}) {
        view.SetPosition({});
        // 150 pixels in 0.1 s. The system reports a finger more often than frames are drawn, or less.
        constexpr int Reports = 12;
        double reported = 0;
        InputQueue::BeginTouch(1, {800, 50});
        for (double time = 0; time < 4; time += 1.0 / frameRate) {
            // Sends all reports that are due by this frame. At 20 frames per second the second
            // frame gets several at once; at 144 some frames get none. The speed at release must
            // come out alike in both cases.
            for (; reported < Reports && reported / Reports * 0.1 <= time; ++reported)
                InputQueue::MoveTouch(1, {800 - 150 * float(reported + 1) / Reports, 50});
            if (reported == Reports) InputQueue::EndTouch(1);
            Step(1, 1.0 / frameRate);
        }
        EXPECT_NEAR(-content.AnchoredPosition().x, 850, 100) << frameRate;
    }
}

TEST_F(ControlsTest, TextFieldsTakeTyping) {
    SpriteImage& box = Add<SpriteImage>("Field", canvas, {0, 0}, {300, 50});
    TextField& field = *box.Owner().Add<TextField>();
    std::string told;
    field.Changed().Add([&](const std::string& text) { told += text + '|'; }).KeepForever();
    field.Submitted().Add([&](const std::string& text) { told += "submit " + text + '|'; }).KeepForever();
    field.Selected().Add([&](const std::string&) { told += "select|"; }).KeepForever();
    field.Deselected().Add([&](const std::string&) { told += "deselect|"; }).KeepForever();

    // Text typed while no field is active is dropped, not kept for the field that is tapped next.
    InputQueue::Type("nobody listens");
    Step();
    Tap({100, 20});
    EXPECT_TRUE(field.AcceptsInput());
    EXPECT_TRUE(Input::IsTextWanted());
    InputQueue::Type("Яма");
    InputQueue::TapKey(Key::Left);
    // The cursor stands before the last letter, so the middle one goes. These letters take two
    // bytes each in UTF-8; moving or deleting by bytes would leave a broken text.
    InputQueue::TapKey(Key::Backspace);
    InputQueue::TapKey(Key::Return);
    Step(8);
    EXPECT_EQ(told, "select|Яма|Яа|submit Яа|deselect|");
    EXPECT_FALSE(field.AcceptsInput());
    EXPECT_FALSE(Input::IsTextWanted());

    told.clear();
    field.SetTextWithoutNotice("quiet");
    field.SetText("loud");
    field.Activate();
    // A tap elsewhere ends the input without submitting it.
    Tap({1000, 700});
    EXPECT_EQ(told, "loud|select|deselect|");
    TextField& next = *Add<SpriteImage>("Next", canvas, {0, 100}, {300, 50}).Owner().Add<TextField>();
    field.Activate();
    next.Activate();
    EXPECT_FALSE(field.AcceptsInput());
    // The second field has taken over, so text is still wanted although the first one has let go.
    EXPECT_TRUE(Input::IsTextWanted());
    field.SetInteractable(false);
    field.Activate();
    EXPECT_FALSE(field.AcceptsInput());
}

TEST_F(ControlsTest, AFullTextFieldTakesNoMoreAndTellsNoChange) {
    TextField& field = *Add<SpriteImage>("Field", canvas, {0, 0}, {300, 50}).Owner().Add<TextField>();
    PlainJson::Read(R"({"longest": 3})", TypeOf<TextField>(), &field);
    field.SetRule([](const std::string& text) { return text.find(' ') == std::string::npos; });
    std::string told;
    field.Changed().Add([&](const std::string& text) { told += text + '|'; }).KeepForever();
    field.Activate();
    // Typed text is sifted piece by piece: the space breaks the rule and the line break is left
    // out, but "ab" gets in with a single notice. Of "cd" only the c fits into three characters.
    // "e" changes nothing, so nothing is told.
    for (const char* typed : {"a b\r\n", "cd", "e"}) {
        InputQueue::Type(typed);
        Step();
    }
    EXPECT_EQ(told, "ab|abc|");
}

TEST_F(ControlsTest, DropDownsOfferTheirOptions) {
    SceneObject* object = Instantiate(*Assets::Load<SceneObject>("Prefabs/UI/Kit/DropDown"), &canvas);
    DropDown& dropDown = *object->Get<DropDown>();
    RectTransform::From(&object->GetTransform())->SetHold(RectHold::TopLeft);
    dropDown.SetOptions({"one", "two", "three"});
    int chosen = -1;
    const Disposable choosing = dropDown.Changed().Add([&](int index) { chosen = index; });
    Tap({50, 700});
    ASSERT_TRUE(dropDown.IsOpen());
    // A tap beside the list closes it without a choice.
    Tap({1000, 100});
    EXPECT_FALSE(dropDown.IsOpen());
    dropDown.Open();
    Step();
    // The options stand below each other under the drop-down.
    Tap({50, 720 - 64 - 8 - 52 * 1.5f});
    EXPECT_EQ(chosen, 1);
    EXPECT_EQ(object->GetInChildren<Text>()->GetText(), "two");
    EXPECT_FALSE(dropDown.IsOpen());
    choosing.Dispose();

    std::string told;
    dropDown.Changed().Add([&](int index) { told += std::to_string(index); }).KeepForever();
    dropDown.SetValue(2);
    // There are three options, so 7 is no valid index, and no notice comes of it.
    dropDown.SetValue(7);
    dropDown.SetValueWithoutNotice(0);
    dropDown.SetOptions({"one"});
    EXPECT_EQ(dropDown.Value(), 0);
    EXPECT_EQ(told, "2");
}

}  // namespace
}  // namespace Engine
