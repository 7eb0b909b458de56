/*
 * Builds views from JSON templates and checks how showing, hiding, data and motion work together.
 * NotingIntView writes a word from each of its hooks into one shared string, and the tests compare
 * that string with the expected order of calls. ViewExtensions and the view's show/hide handler
 * decide when those hooks run. What goes wrong inside an operation is looked for in the log file
 * instead of being caught. The motion tests also move the clock by hand, so the time scale decides
 * whether a change is gradual or immediate.
 */
#include "TemplatesTest.h"
#include "engine/platform/Files.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasContent.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/framework/views/ClickableLabelView.h"
#include "ui/framework/views/ClosableView.h"
#include "ui/framework/views/InstantShowHideHandlers.h"
#include "ui/framework/views/ViewsCreator.h"

namespace Vrumble {
namespace {

// The string is allocated once and never freed, so a view that outlives its test can still write
// to it while the process ends.
std::string& ViewNotes() {
    static auto& notes = *new std::string();
    return notes;
}

// Every note ends with a space, so a sequence reads as one string: assigning 7 and showing gives
// "7 before shown ".
struct NotingIntView : View<int> {
    REFLECT_CLASS(NotingIntView, BASES(View<int>))
    void OnInit() override { ViewNotes() += "init "; }
    void OnBeforeShow() override { ViewNotes() += "before "; }
    void OnShow() override { ViewNotes() += "shown "; }
    void OnHide() override {
        // The note comes before the throw, so a failing hide still leaves its trace.
        ViewNotes() += "hidden ";
        if (fails) throw std::runtime_error("no way out");
    }
    void OnAssign(const int& data) override { ViewNotes() += std::to_string(data) + " "; }
    bool fails = false;
};

class ViewsTest : public TemplatesTest {
protected:
    // Reading also empties the notes, so a check sees just what has happened since the last call.
    static std::string TakeNotes() { return std::exchange(ViewNotes(), {}); }
    // A log that can't be read counts as empty, and a search in it simply finds nothing.
    static std::string ReadLog() { return Files::Read(Files::DataFolder() / "logs/view.log").value_or(""); }
};

// The first row has both a canvas and a group, and the canvas decides. An object with neither is
// shown by its activation.
TEST_F(ViewsTest, EachKindOfObjectIsShownInItsOwnWay) {
    const struct {
        const char* components;
        const TypeInfo& handler;
    } cases[] = {
        {R"({ "type": "Canvas" }, { "type": "CanvasGroup" })", TypeOf<CanvasShowHideHandler>()},
        {R"({ "type": "CanvasGroup", "alpha": 0.7 })", TypeOf<CanvasGroupShowHideHandler>()},
        {R"({ "type": "LayoutItem" })", TypeOf<ActivationShowHideHandler>()},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.handler.name);
        auto& view = Make<NotingIntView>(std::string(R"({ "components": [{ "type": "RectTransform" }, )") +
                                         each.components + R"(, { "type": "NotingIntView" }]})");
        // Making the view has already run hooks; their notes are dropped so that the check below
        // starts from nothing.
        TakeNotes();
        EXPECT_EQ(&dynamic_cast<Object*>(view.GetShowHideHandler())->GetType(), &each.handler);
        EXPECT_TRUE(ViewExtensions::IsVisible(view));
        if (const auto* group = view.Get<CanvasGroup>()) {
            // The second row starts at 0.7, which here counts as visible and has been raised to
            // full alpha.
            EXPECT_EQ(group->Alpha(), 1);
        }
        ViewExtensions::Show(&view);
        ViewExtensions::Hide(&view);
        // Neither the first Show, on a visible view, nor this second Hide leaves a note. The
        // expected string therefore has one "hidden", and the 7 stands before "before" because
        // data is assigned first.
        ViewExtensions::Hide(&view);
        EXPECT_FALSE(ViewExtensions::IsVisible(view));
        view.Show(7);
        EXPECT_EQ(TakeNotes(), "hidden 7 before shown ");
    }
}

// A partly transparent group, at 0.4, is taken as hidden when the handler stands in the template:
// alpha drops to 0, presses pass and OnHide runs.
TEST_F(ViewsTest, AHandlerTellsTheStateThatItFinds) {
    auto& faint = Make<NotingIntView>(R"({ "components": [ { "type": "RectTransform" },
        { "type": "CanvasGroup", "alpha": 0.4 }, { "type": "NotingIntView" }, { "type": "CanvasGroupShowHideHandler" } ]})");
    EXPECT_EQ(TakeNotes(), "init hidden ");
    EXPECT_EQ(faint.Get<CanvasGroup>()->Alpha(), 0);
    EXPECT_FALSE(faint.Get<CanvasGroup>()->BlocksPresses());

    auto& inactive = Make<NotingIntView>(R"({ "active": false, "components": [
        { "type": "RectTransform" }, { "type": "NotingIntView" }, { "type": "ActivationShowHideHandler" } ]})");
    EXPECT_EQ(TakeNotes(), "");
    // An inactive object gets no OnInit until it is activated, so here OnAssign runs before
    // OnInit. A view must not count on being initialised when its data arrives.
    inactive.Show(1);
    EXPECT_EQ(TakeNotes(), "1 init hidden before shown ");
    EXPECT_TRUE(inactive.Owner().IsActive());
}

TEST_F(ViewsTest, ShowingNeverThrows) {
    auto& view = Make<NotingIntView>(R"({ "components": [{ "type": "RectTransform" }, { "type": "NotingIntView" }]})");
    view.fails = true;
    ViewExtensions::Hide(&view);
    EXPECT_NE(ReadLog().find("no way out"), std::string::npos);

    // The view is destroyed further down, so it is followed by a handle, which can still be passed
    // on afterwards.
    const Handle<NotingIntView> handle = &view;
    // The handler goes first and the whole object later, because each loss has its own message in
    // the log.
    DestroyNow(dynamic_cast<Object*>(view.GetShowHideHandler()));
    ViewExtensions::Show(handle);
    EXPECT_NE(ReadLog().find("failed view operation: show/hide handler doesn't exists"), std::string::npos);
    DestroyNow(&view.Owner());
    ViewExtensions::Show(handle);
    EXPECT_NE(ReadLog().find("failed view operation: view doesn't exists"), std::string::npos);
}

TEST_F(ViewsTest, OthersHearOfAViewOnceOrForEver) {
    auto& view = Make<NotingIntView>(R"({ "components": [{ "type": "RectTransform" }, { "type": "NotingIntView" }]})");
    // The view starts out visible, and showing it then would be no change for the listeners to
    // hear.
    ViewExtensions::Hide(&view);
    std::string heard;
    ViewExtensions::DoOnFirstShowed(view, [&] { heard += "once "; }).KeepForever();
    // Disposed before the first showing, so its word must not appear.
    ViewExtensions::DoOnFirstShowed(view, [&] { heard += "never "; }).Dispose();
    ViewExtensions::Showed_AsObservable(view)
        .Subscribe([&](IView<>* shown) { heard += shown == &view ? "+" : "?"; })
        .KeepForever();
    for (int i = 0; i < 2; ++i) {
        ViewExtensions::Show(&view);
        ViewExtensions::Hide(&view);
    }
    // The first round adds "once " and "+", the second only "+".
    EXPECT_EQ(heard, "once ++");
}

TEST_F(ViewsTest, ManyViewsComeFromOneTemplate) {
    const auto* source =
        WriteTemplate("Item", R"({ "components": [{ "type": "NotingIntView" }]})")->Get<NotingIntView>();
    TakeNotes();
    std::string order;
    const std::vector<int> data{3, 1, 2};
    // The callback gets a view that already holds its data, with the index of that data: 3 at
    // index 0 gives "0=3".
    const auto views = ViewsCreator::CreateViews(*source, canvas, data, [&](NotingIntView& view, int index) {
        order += std::to_string(index) + "=" + std::to_string(view.Data()) + " ";
    });
    EXPECT_EQ(order, "0=3 1=1 2=2 ");
    EXPECT_EQ(views.size(), 3u);
    EXPECT_EQ(ViewsCreator::CreateViews(*source, canvas, data).back()->Data(), 2);
    // A plain number in place of a list asks for that many views.
    EXPECT_EQ(ViewsCreator::CreateViews(*source, canvas, 2).size(), 2u);
}

TEST_F(ViewsTest, WhatIsShownComesInWhileTimeGoesOn) {
    for (const char* way : {"Rise", "Pop"}) {
        SCOPED_TRACE(way);
        auto& view = Make<NotingIntView>(std::string(R"({ "components": [ { "type": "RectTransform" },
            { "type": "Canvas", "enabled": false }, { "type": "NotingIntView" },
            { "type": "ShowMotion", "content": "#Content", "way": ")") +
                                         way + R"(" } ],
            "children": [ { "name": "Content", "components": [
                { "type": "RectTransform", "anchoredPosition": [7, 9] }, { "type": "CanvasGroup" } ] } ]})");
        auto& content = dynamic_cast<RectTransform&>(*view.GetTransform().Find("Content"));
        // Place, scale and alpha are compared together, so one check serves both ways of coming
        // in.
        const auto isInPlace = [&] {
            return content.AnchoredPosition() == Vector2(7, 9) && content.LocalScale() == Vector3::One() &&
                   content.Get<CanvasGroup>()->Alpha() == 1;
        };
        ViewExtensions::Show(&view);
        StepSeconds(0.1);
        EXPECT_FALSE(isInPlace());
        ViewExtensions::Hide(&view);
        ViewExtensions::Show(&view);
        StepSeconds(0.1);
        EXPECT_FALSE(isInPlace()) << "it begins anew";
        // With the scale at 0 a motion under way would never end by itself; one step has to bring
        // it to its end.
        Time::SetScale(0);
        Step();
        EXPECT_TRUE(isInPlace()) << "nothing stops half-way";
        ViewExtensions::Hide(&view);
        ViewExtensions::Show(&view);
        EXPECT_TRUE(isInPlace());
        // Time must run again for the last check and for the next way in the loop.
        Time::SetScale(1);
        ViewExtensions::Hide(&view);
        ViewExtensions::Show(&view);
        StepSeconds(0.3);
        EXPECT_TRUE(isInPlace());
    }
}

TEST_F(ViewsTest, WhatIsHiddenFadesAndTakesNoPresses) {
    auto& view =
        Make<NotingIntView>(R"({ "components": [ { "type": "RectTransform" }, { "type": "Canvas", "enabled": false },
        { "type": "SpriteImage" }, { "type": "NotingIntView" },
        { "type": "ShowMotion", "content": "#:RectTransform" } ]})");
    const auto alpha = [&] {
        // The canvas is collected anew on each call. No items count as alpha 0, and a disabled
        // canvas must give nothing at the point asked for.
        const CanvasContent content(*view.Get<Canvas>());
        EXPECT_TRUE(view.Get<Canvas>()->IsEnabled() ||
                    content.At(view.Get<Canvas>()->GetRectTransform().Size()).empty());
        return content.Items().empty() ? 0 : content.Items().front().alpha;
    };
    Step();
    EXPECT_EQ(alpha(), 0) << "it hasn't been shown yet";
    ViewExtensions::Show(&view);
    EXPECT_EQ(alpha(), 0);
    StepSeconds(0.3);
    EXPECT_EQ(alpha(), 1);
    ViewExtensions::Hide(&view);
    // The view counts as hidden at once, although its picture is still fading, as the next check
    // shows.
    EXPECT_FALSE(ViewExtensions::IsVisible(view));
    StepSeconds(0.07);
    EXPECT_NEAR(alpha(), 0.5, 0.1);
    // Shown in the middle of the fade, it must still come back to full alpha.
    ViewExtensions::Show(&view);
    StepSeconds(0.3);
    EXPECT_EQ(alpha(), 1);
    ViewExtensions::Hide(&view);
    StepSeconds(0.2);
    EXPECT_EQ(alpha(), 0);
    Time::SetScale(0);
    ViewExtensions::Show(&view);
    EXPECT_EQ(alpha(), 1) << "in a pause it simply appears";
    ViewExtensions::Hide(&view);
    EXPECT_EQ(alpha(), 0) << "and goes";
}

TEST_F(ViewsTest, AShowStateKeepsVisibilityAndTransitionApart) {
    ShowState state = ShowState::Create(true);
    EXPECT_EQ(state, ShowState::Showing);
    EXPECT_EQ(state.SwitchTransitionStatus(), ShowState::ShowingAnimate);
    // The transition part set by the line before is kept: ShowingAnimate turns into HidingAnimate,
    // not Hiding. The state itself still answers that it is showing and in transition.
    EXPECT_EQ(state.SwitchVisibility(), ShowState::HidingAnimate);
    EXPECT_TRUE(state.IsShowing());
    EXPECT_TRUE(state.IsTransiting());
    // Counting up from 255 comes round to Hiding.
    state = 255;
    EXPECT_EQ(++state, ShowState::Hiding);
}

}  // namespace
}  // namespace Vrumble
