/*
 * Checks the progress bars and the page dots, each built from a JSON template and driven through
 * its setters. The tests share one idea of a value between two ends and differ in how it is shown:
 * as text, pieces, pictures, a sliding fill or a position. Some effects are there at once, while
 * others are worked out in a later frame, so the tests call Step before they look at those. Row
 * supplies children with pictures for the bars that need them.
 */
#include "TemplatesTest.h"
#include "engine/base/NumberText.h"
#include "engine/ui/layout/LineLayout.h"
#include "ui/framework/bars/CircleIndexIndicator.h"
#include "ui/framework/bars/DummyProgressbar.h"
#include "ui/framework/bars/ImageProgressbar.h"
#include "ui/framework/bars/ItemsProgressbar.h"
#include "ui/framework/bars/PositionalProgressBar.h"
#include "ui/framework/bars/PositioningProgressbar.h"
#include "ui/framework/bars/ProgressbarWithText.h"
#include "ui/framework/bars/SegmentedProgressbar.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {
namespace {

struct BarReward : ItemView<> {
    REFLECT_CLASS(BarReward, BASES(ItemView<>))
};

/// Counts the designer's listeners.
struct BarListener : Component {
    REFLECT_CLASS(BarListener, BASES(Component) CALLS(Hear, HearStep))
    void Hear(float value) { heard += ToText(value) + " "; }
    void HearStep(bool toUp) { heard += toUp ? "up " : "down "; }
    std::string heard;
};

class BarsTest : public TemplatesTest {
protected:
    static std::string Row(int children) {
        std::string json = R"("children": [)";
        for (int i = 0; i < children; ++i)
            json +=
                std::string(i ? "," : "") +
                R"({ "components": [{ "type": "RectTransform", "sizeDelta": [10, 10] }, { "type": "SpriteImage" }] })";
        return json + "]";
    }
};

TEST_F(BarsTest, AValueStandsBetweenTwoEnds) {
    // In these templates "#" is the object itself, "#:Type" a component on it and "#Name" a child
    // of that name.
    auto& bar = Make<DummyProgressbar>(R"({ "components": [ { "type": "BarListener" }, { "type": "DummyProgressbar",
        "onValueChanged": [{ "target": "#:BarListener", "call": "Hear" }],
        "onValueChangedBy1": [{ "target": "#:BarListener", "call": "HearStep" }] } ] })");
    bar.SetMinValue(10);
    bar.SetMaxValue(20);
    bar.Report(19.5f);
    EXPECT_FLOAT_EQ(bar.Fraction(), 0.95f);
    // A step up would lead from 19.5 to 20.5, past the upper end of 20, so it is dropped and
    // nobody hears of it. The step down to 18.5 is told to the step listeners alone.
    bar.ExternalChangeValueBy1(true);
    bar.ExternalChangeValueBy1(false);
    EXPECT_EQ(bar.Value(), 18.5f);
    EXPECT_EQ(bar.Get<BarListener>()->heard, "19.5 down ");
    // Fractions are not held between 0 and 1: twice the span of 10 above the lower end of 10 gives
    // 30.
    bar.SetFraction(2);
    EXPECT_EQ(bar.Value(), 30);
    // The lower end is the low one, whatever it is called.
    bar.SetMinValue(40);
    EXPECT_EQ(bar.Fraction(), 0.5f);

    // The bounds are moved to start at zero: 25 between 20 and 30 becomes 5 between 0 and 10. The
    // percent variant below also divides by the span, which gives 0.5 between 0 and 1.
    bar.SetWithBoundsAndSubstraction(25, FloatSpan::FromMinAndMax(20, 30));
    EXPECT_EQ(std::tuple(bar.MinValue(), bar.Value(), bar.MaxValue()), std::tuple(0, 5, 10));
    bar.SetWithBoundsAsPercents(25, FloatSpan::FromMinAndMax(20, 30));
    EXPECT_EQ(std::tuple(bar.MinValue(), bar.Value(), bar.MaxValue()), std::tuple(0, 0.5f, 1));
    // Halves go to the even number: 12.5 becomes 12 and 37.5 becomes 38. The values are fractions
    // because the call above has left the bar with ends 0 and 1.
    for (const auto& [fraction, percents] : {std::pair(0.125f, 12), {0.375f, 38}}) {
        bar.SetValue(fraction);
        EXPECT_EQ(bar.Percents(), percents);
    }
}

TEST_F(BarsTest, ABarWritesItsValue) {
    const struct {
        const char* fields;
        const char* text;
    } cases[] = {
        {R"("percentView": false, "prefix": "about", "postfix": "km")", "about 3.50 km"},
        {R"("percentView": false)", "3.50"},
        {R"("postfix": "done")", "35% done"},
        {R"("autoSetText": false)", "old"},
    };
    for (const auto& [fields, text] : cases) {
        auto& bar = Make<ProgressbarWithText>(R"({ "components": [ { "type": "RectTransform" },
            { "type": "Text", "text": "old" }, { "type": "TextGUI" },
            { "type": "ProgressbarWithText", "progressView": "#", )" +
                                              std::string(fields) + "} ] }");
        bar.SetMaxValue(10);
        bar.SetValue(3.5f);
        EXPECT_EQ(bar.GetText(), text);
        // A bar that does not write its own text would keep the old one, so the getter has nothing
        // to show there.
        if (!bar.AutoSetText()) continue;
        // An empty result from the getter means that the bar falls back to its usual text, as the
        // 3.5 below shows.
        bar.SetInfoGetter([](float value) { return value > 5 ? "plenty" : std::string(); });
        bar.SetValue(6);
        EXPECT_EQ(bar.GetText(), "plenty");
        bar.SetValue(3.5f);
        EXPECT_EQ(bar.GetText(), text);
    }
}

TEST_F(BarsTest, MarksDivideABarIntoPieces) {
    WriteTemplate("Mark", R"({ "components": [{ "type": "RectTransform", "sizeDelta": [2, 10] }] })");
    auto& bar = Make<SegmentedProgressbar>(R"({ "components": [ { "type": "RectTransform" },
        { "type": "DummyProgressbar" }, { "type": "SegmentedProgressbar", "progressbar": "#:DummyProgressbar",
          "arrayObjects": "#Marks", "layout": "#Marks" } ],
        "children": [ { "name": "Marks", "components": [ { "type": "RectTransform", "sizeDelta": [102, 10] },
          { "type": "RowLayout" }, { "type": "SegmentsLayout" },
          { "type": "ArrayObjects", "_parent": "#", "_object": "@Prefabs/Mark" } ] } ] })");
    RectTransform& marks = *RectTransform::From(bar.GetTransform().Children().front());
    // The maximum is rounded to whole pieces, halves to the even number: 4.5 gives 4 and 5.5 gives
    // 6.
    for (const auto& [max, pieces] : {std::pair(4.5f, 4), {5.5f, 6}, {2, 2}}) {
        SCOPED_TRACE(max);
        bar.SetMaxValue(max);
        // The marks are spaced in a later frame, not inside SetMaxValue.
        Step(2);
        // Marks stand at both ends, so there is one more of them than pieces.
        ASSERT_EQ(int(marks.Children().size()), pieces + 1);
        // From one mark to the next is the spacing plus the mark's own width of 2. For 4 pieces, 5
        // marks take 10 of the 102, the remaining 92 make 4 gaps of 23, and 23 + 2 is 100 / 4.
        EXPECT_FLOAT_EQ(marks.Get<RowLayout>()->Spacing() + 2, 100 / float(pieces));
    }
    bar.Hide();
    EXPECT_FALSE(marks.Owner().IsActiveSelf());
    // Hiding switches off the marks but keeps the maximum, and Init brings them back.
    EXPECT_EQ(bar.MaxValue(), 2);
    bar.Init(bar.Get<DummyProgressbar>());
    EXPECT_TRUE(marks.Owner().IsActiveSelf());
    // The bar may go before the marks are spaced.
    DestroyNow(&bar.Owner());
    Step(2);
}

TEST_F(BarsTest, ARowShowsAsManyPicturesAsItsValueSays) {
    // The way decides how a picture is put out: by its object, by its component or by its alpha.
    for (const char* way : {"SetActive", "SetEnabled", "SetAlpha"}) {
        SCOPED_TRACE(way);
        auto& bar = Make<ItemsProgressbar<>>(R"({ "components": [ { "type": "RectTransform" },
            { "type": "ItemsProgressbar", "toggleVisibility": ")" +
                                             std::string(way) + "\" } ], " + Row(5) + "}");
        bar.InitWithChildren();
        EXPECT_EQ(bar.MaxValue(), 5);
        for (const float value : {3.f, 0.f, 5.f}) {
            bar.SetValue(value);
            EXPECT_EQ(bar.Value(), value);
        }
        bar.SetValue(2.5f);
        // A half counts as a whole picture, and the bar reports the rounded value afterwards.
        EXPECT_EQ(bar.Value(), 3);
        const auto* last = bar.GetTransform().Children().back()->Get<SpriteImage>();
        // The fifth picture is beyond the value of 3. SetAlpha dims it to 0.4 instead of hiding
        // it, and the other two ways leave its colour alone.
        EXPECT_EQ(last->GetColor().a, std::string_view(way) == "SetAlpha" ? 0.4f : 1);
    }
}

TEST_F(BarsTest, ABarFollowsItsValueOnceItIsSeen) {
    auto& bar = Make<SliderProgressbar>(R"({ "components": [ { "type": "RectTransform" },
        { "type": "Slider", "fill": "#Fill", "followTime": 0.3 }, { "type": "SliderProgressbar", "slider": "#" } ],
        "children": [ { "name": "Fill", "components": [ { "type": "RectTransform" } ] } ] })");
    const auto* fill = RectTransform::From(bar.GetTransform().Children().front());
    bar.SetValue(0.5f);
    // Before the first frame there is nothing to slide from, so the fill jumps to the value.
    EXPECT_EQ(fill->AnchorMax().x, 0.5f);
    Step();
    // The same value is set again in every frame, which must not start the slide anew. After nine
    // steps the fill is half way from 0.5 to 1.
    for (int i = 0; i < 9; ++i) {
        bar.SetValue(1);
        Step();
    }
    EXPECT_NEAR(fill->AnchorMax().x, 0.75, 0.03);
    StepSeconds(0.2);
    EXPECT_EQ(fill->AnchorMax().x, 1);
}

TEST_F(BarsTest, ThingsStandAlongABarThatGrowsForThem) {
    auto& bar = Make<PositioningProgressbar>(R"({ "components": [ { "type": "RectTransform" },
        { "type": "Slider", "highest": 50 },
        { "type": "PositioningProgressbar", "slider": "#", "fillArea": "#", "lastItemValueOffset": 10 } ] })");
    auto* reward = RectTransform::Create("Reward")->Owner().Add<BarReward>();
    bar.PlaceItem(reward, 100);
    // The maximum becomes the item's value plus lastItemValueOffset, 100 + 10, which replaces the
    // slider's 50. The item at 20 needs only 30, and the bar does not shrink for it.
    EXPECT_EQ(bar.MaxValue(), 110);
    bar.PlaceItem(RectTransform::Create("Other")->Owner().Add<BarReward>(), 20);
    EXPECT_EQ(bar.MaxValue(), 110);
    bar.ActualizePositions();
    // Places are anchors relative to the maximum, so they stay right when the bar changes its
    // width.
    EXPECT_FLOAT_EQ(reward->GetRectTransform().AnchorMin().x, 100 / 110.f);
    EXPECT_EQ(reward->GetTransform().Parent(), &bar.GetTransform());
}

TEST_F(BarsTest, AMarkWaitsForTheWidthOfItsArea) {
    auto& bar = Make<PositionalProgressBar>(R"({ "components": [ { "type": "RectTransform", "sizeDelta": [0, 10] },
        { "type": "PositionalProgressBar", "area": "#", "fill": "#Mark" } ],
        "children": [ { "name": "Mark", "components": [ { "type": "RectTransform", "anchoredPosition": [0, 7] } ] } ] })");
    const auto* mark = RectTransform::From(bar.GetTransform().Children().front());
    bar.SetMaxValue(4);
    bar.SetValue(1);
    // The area has no width while the first value is set, so the mark can be placed only after
    // this. Then 3 of 4 over a width of 200 gives 150, and the mark keeps its own height of 7.
    RectTransform::From(&bar.GetTransform())->SetWidth(200);
    bar.SetValue(3);
    Step(3);
    EXPECT_EQ(mark->AnchoredPosition(), Vector2(150, 7));
    // Now that the width is known, a new value moves the mark without waiting for a frame.
    bar.SetValue(2);
    EXPECT_EQ(mark->AnchoredPosition(), Vector2(100, 7));
}

TEST_F(BarsTest, DotsSayWhichPageIsShown) {
    auto& dots = Make<CircleIndexIndicator>(R"({ "components": [ { "type": "RectTransform" },
        { "type": "CircleIndexIndicator", "firstCircle": "#Dot", "color": "#000000", "selecColor": "#FFFFFF" } ],
        "children": [ { "name": "Dot", "components": [ { "type": "RectTransform" }, { "type": "SpriteImage" } ] } ] })");
    const auto look = [&] {
        std::string result;
        for (const Transform* child : dots.GetTransform().Children())
            if (child->Owner().IsActive())
                result += child->Get<SpriteImage>()->GetColor() == Color::White() ? '*' : '.';
        return result;
    };
    dots.SetCount(5);
    dots.SetCurrentIndex(4);
    EXPECT_EQ(look(), "....*");
    // Index 4 does not exist among three dots, so the choice goes back to the first one.
    dots.SetCount(3);
    EXPECT_EQ(look(), "*..");
    // Surplus dots are switched off and not destroyed, which is why the look skips inactive
    // children.
    EXPECT_EQ(dots.GetTransform().Children().size(), 5u);
}

}  // namespace
}  // namespace Vrumble
