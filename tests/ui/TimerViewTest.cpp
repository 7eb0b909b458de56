/*
 * Checks a countdown label, the formats in which it writes times, and a panel that tells drags
 * from clicks. The countdown follows real time, so it runs while game time is halted or its canvas
 * is off, and it calls back once when it is over. The panel turns touches into start, drag, end
 * and click events, which are collected as text with their x, so that one comparison covers their
 * order and places.
 */
#include "TemplatesTest.h"
#include "engine/base/NumberText.h"
#include "engine/platform/Device.h"
#include "ui/framework/buttons/InputPanel.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/texts/TimerView.h"

namespace Vrumble {
namespace {

using UI::TimerView;

class TimerViewTest : public TemplatesTest {
protected:
    TimerView& timer = Make<TimerView>(R"({ "components": [ { "type": "RectTransform" }, { "type": "Text" },
        { "type": "TextGUI" }, { "type": "TimerView", "label": "#" } ] })");
    const std::string& Shown() const { return timer.Get<TextGUI>()->GetText(); }
    int ends = 0;
    // Kept as one function object that many Init calls can share; it counts into the fixture's own
    // field.
    std::function<void()> countEnd = [this] { ++ends; };
};

TEST_F(TimerViewTest, CountsDownInRealTime) {
    // With game time halted, whatever the timer still counts comes from real time.
    Time::SetScale(0);
    timer.Init(90, countEnd);
    Step();
    // Fractions are cut off, not rounded: just under 90 seconds are left, which reads as 89.
    EXPECT_EQ(Shown(), "0:01:29");
    StepSeconds(1);
    EXPECT_EQ(Shown(), "0:01:28");
    // A new Init replaces the running countdown, so the 90 seconds from before never report an
    // end.
    timer.Init(TimeSpan::FromSeconds(1.5), countEnd);
    StepSeconds(1);
    EXPECT_EQ(Shown(), "0:00:00");
    // Half a second is left. The label already reads zero, but the end has not come.
    EXPECT_EQ(ends, 0);
    StepSeconds(1);
    EXPECT_EQ(ends, 1);
    timer.Init(DateTime::Now() - TimeSpan::FromHours(1), countEnd);
    // An end that lies in the past is reported with the next step, not from inside Init.
    Step();
    EXPECT_EQ(ends, 2);
}

TEST_F(TimerViewTest, GoesOnUnseenAndEndsWhenItIsStopped) {
    RectTransform& other = AddCanvas("Other");
    timer.SetCanvas(other.Get<Canvas>());
    timer.Init(5, countEnd);
    Step();
    other.Get<Canvas>()->SetEnabled(false);
    StepSeconds(2);
    // While the canvas is off the label keeps its old text, though the time goes on beneath it.
    EXPECT_EQ(Shown(), "0:00:04");
    other.Get<Canvas>()->SetEnabled(true);
    Step();
    EXPECT_EQ(Shown(), "0:00:02") << "it is right as soon as it is seen";
    StepSeconds(4);
    EXPECT_EQ(ends, 1);
    timer.Init(1, countEnd);
    // Stop clears the label and drops the callback. The destroyed timer below must stay silent as
    // well, so ends remains 1.
    timer.Stop();
    EXPECT_EQ(Shown(), "");
    timer.Init(1, countEnd);
    DestroyNow(&timer.Owner());
    StepSeconds(2);
    EXPECT_EQ(ends, 1);
}

TEST_F(TimerViewTest, WritesTimesInThreeWays) {
    using Format = TimerView::Format;
    // One day, 5 hours, 3 minutes and 4 seconds. HHMMSS folds the day into the hours and writes
    // 29, whereas the formats with days keep 1 and 5 apart.
    const TimeSpan day = TimeSpan::FromSeconds(((24 + 5) * 60 + 3) * 60 + 4);
    const TimeSpan minutes = TimeSpan::FromMinutes(7);
    const struct {
        TimeSpan time;
        Format format;
        SystemLanguage language;
        const char* text;
    } cases[] = {
        {day, Format::HHMMSS, SystemLanguage::English, "29:03:04"},
        {minutes, Format::HHMMSS, SystemLanguage::English, "0:07:00"},
        {day, Format::DHM_WithSymbols, SystemLanguage::English, "1 d 5 h 3 m"},
        {minutes, Format::DHM_WithSymbols, SystemLanguage::Russian, "0 ч 7 м"},
        {day, Format::DDD_HH_MM_SS, SystemLanguage::Russian, "1д 05:03:04"},
    };
    for (const auto& [time, format, language, text] : cases) {
        // The unit letters follow the device's language, so each case sets a device of its own
        // before it formats.
        Device device;
        device.language = language;
        Device::SetCurrent(device);
        EXPECT_EQ(TimerView::TimeSpanToText(time, format), text);
    }
}

TEST_F(TimerViewTest, APanelTellsDragsFromClicks) {
    auto& panel = Make<InputPanel>(R"({ "components": [
        { "type": "RectTransform", "hold": "Fill", "sizeDelta": [0, 0] }, { "type": "SpriteImage" },
        { "type": "InputPanel" } ] })");
    std::string heard;
    const auto note = [&](Event<Vector2>& event, const char* what) {
        // The word is copied because it is a parameter that ends with this call, while the
        // subscription goes on; heard is shared by reference.
        event.Subscribe([&heard, what](Vector2 place) { heard += what + ToText(place.x) + " "; }).KeepForever();
    };
    note(panel.DragStarted(), "start ");
    note(panel.Draging(), "drag ");
    note(panel.DragEnded(), "end ");
    note(panel.Clicked(), "click ");

    Tap({100, 100});
    EXPECT_EQ(std::exchange(heard, {}), "click 100 ");
    InputQueue::BeginTouch(1, {100, 100});
    Step();
    EXPECT_TRUE(panel.IsPressed());
    InputQueue::MoveTouch(1, {200, 100});
    Step();
    InputQueue::EndTouch(1);
    Step();
    EXPECT_FALSE(panel.IsPressed());
    // The drag starts 10 units from the touch, at 110 on the way from 100 to 200, and no click
    // follows it.
    EXPECT_EQ(std::exchange(heard, {}), "start 110 drag 200 end 200 ");

    InputQueue::BeginTouch(1, {100, 100});
    Step();
    InputQueue::MoveTouch(1, {300, 100});
    Step();
    // Switching the panel off in mid-drag sends the end at the last known place, 300. The touch
    // that lifts afterwards must not send a second one.
    panel.Owner().SetActive(false);
    InputQueue::EndTouch(1);
    Step();
    EXPECT_EQ(heard, "start 110 drag 300 end 300 ") << "nobody may go on waiting for the end";
}

}  // namespace
}  // namespace Vrumble
