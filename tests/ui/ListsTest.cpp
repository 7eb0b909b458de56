/*
 * Checks the layouts and lists of the interface: rows, grids, copied objects, a scroll that rests
 * on elements, groups of objects and a toggle with a label. A test builds a container from JSON,
 * changes its items or its state, and compares positions, widths or the calls it has heard. Some
 * containers react at once and others in a later frame, which is why only some checks follow a
 * Step. MakeBox and PlacesOf serve the layout tests, and Tile is an item whose size and end a test
 * can control.
 */
#include "TemplatesTest.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/layout/LineLayout.h"
#include "ui/framework/lists/ActivationStateGroups.h"
#include "ui/framework/lists/AdaptiveGrid.h"
#include "ui/framework/lists/ArrayObjects.h"
#include "ui/framework/lists/ArrayScroll.h"
#include "ui/framework/lists/LightHorizontalLayoutGroup.h"
#include "ui/framework/lists/SegmentsLayout.h"
#include "ui/framework/lists/ToggleItem.h"

namespace Vrumble {
namespace {

struct Tile : BaseUIItem {
    REFLECT_CLASS(Tile, BASES(BaseUIItem))
    using BaseUIItem::ScheduleDestroying;
    void Grow(float width) {
        GetRectTransform().SetWidth(width);
        // Setting the width alone is not the whole change: this call tells listeners such as the
        // row about it.
        InvokeSizeChanged();
    }
};

class ListsTest : public TemplatesTest {
protected:
    /// Children of 10 × 10 in an object of that size, with the components given.
    RectTransform& MakeBox(Vector2 size, int children, const std::string& components) {
        std::string json = R"({ "components": [ { "type": "RectTransform" }, )" + components + R"( ], "children": [)";
        for (int i = 0; i < children; ++i)
            json +=
                std::string(i ? "," : "") + R"({ "components": [{ "type": "RectTransform", "sizeDelta": [10, 10] }] })";
        auto& box = *RectTransform::From(&Make(json + "]}").GetTransform());
        // The size is set only after the components exist, so a layout has to cope with an area
        // that changes later.
        box.SetSize(size);
        return box;
    }
    static std::vector<Vector2> PlacesOf(const Transform& parent) {
        std::vector<Vector2> places;
        for (Transform* child : parent.Children()) places.push_back(RectTransform::From(child)->AnchoredPosition());
        return places;
    }
};

TEST_F(ListsTest, ARowClosesUpWhenItsItemsChangeOrGo) {
    for (const bool isReversed : {false, true}) {
        SCOPED_TRACE(isReversed);
        SceneObject& row = Make(R"({ "components": [ { "type": "RectTransform" },
            { "type": "LightHorizontalLayoutGroup", "padding": { "left": 10 }, "spacing": 5, "useInversOrder": )" +
                                std::string(isReversed ? "true" : "false") + R"( } ], "children": [
            { "components": [ { "type": "RectTransform", "sizeDelta": [100, 20] }, { "type": "Tile" } ] },
            { "components": [ { "type": "RectTransform", "sizeDelta": [50, 20] }, { "type": "Tile" } ] },
            { "components": [ { "type": "RectTransform", "sizeDelta": [100, 20] }, { "type": "Tile" } ] } ] })");
        const auto width = [&] { return RectTransform::From(&row.GetTransform())->Width(); };
        // Each place is the one before plus that item's width and the spacing: 10, then 10 + 100 +
        // 5 = 115, then 115 + 50 + 5 = 170.
        std::vector<Vector2> expected{{10, 0}, {115, 0}, {170, 0}};
        // Reversing only swaps the ends, because the outer items are equally wide and the middle
        // one stays where it is.
        if (isReversed) std::swap(expected.front(), expected.back());
        EXPECT_EQ(PlacesOf(row.GetTransform()), expected);
        // The spacing is counted after the last item too: 10 + 105 + 55 + 105 = 275.
        EXPECT_EQ(width(), 275);

        auto* middle = row.GetTransform().Children()[1]->Get<Tile>();
        middle->Grow(70);
        // The row has followed within the call, without a frame in between.
        EXPECT_EQ(width(), 295);

        // The others hear of it while it is still there.
        bool wasThere = false;
        middle->DestroyScheduled()
            .Subscribe([&] { wasThere = width() == 220 && !middle->IsDestroyed(); })
            .KeepForever();
        middle->ScheduleDestroying();
        // Scheduling alone changes nothing yet; the row closes up when the scheduled end comes, to
        // 10 + 105 + 105 = 220.
        EXPECT_EQ(width(), 295);
        Step(2);
        EXPECT_TRUE(wasThere);
        EXPECT_EQ(row.GetTransform().Children().size(), 2u);
    }
}

TEST_F(ListsTest, AGridSpreadsItsChildrenEvenly) {
    const struct {
        int children, columns;
        std::vector<Vector2> places;
    } cases[] = {
        {5, 3, {{100, -100}, {200, -100}, {300, -100}, {100, -200}, {200, -200}}},
        {3, 4, {{100, -150}, {200, -150}, {300, -150}}},
        {0, 2, {}},
    };
    for (const auto& [children, columns, places] : cases) {
        SCOPED_TRACE(children);
        const RectTransform& box =
            MakeBox({400, 300}, children, R"({ "type": "AdaptiveGrid", "_columns": )" + std::to_string(columns) + "}");
        // The grid places its children in a later frame.
        Step(2);
        EXPECT_EQ(PlacesOf(box), places);
    }
}

TEST_F(ListsTest, CopiesComeAndGoAndTheirRowReachesFromEndToEnd) {
    // The template must be there first, since ArrayObjects refers to it by name and copies it when
    // children are missing.
    WriteTemplate("Mark", R"({ "components": [{ "type": "RectTransform", "sizeDelta": [10, 10] }] })");
    RectTransform& row = MakeBox({110, 10}, 5, R"({ "type": "RowLayout" }, { "type": "SegmentsLayout" },
        { "type": "ArrayObjects", "_parent": "#", "_object": "@Prefabs/Mark" })");
    auto& objects = *row.Get<ArrayObjects>();
    const struct {
        int count;
        float spacing;
    } cases[] = {{2, 90}, {1, 0}, {6, 10}, {0, 10}};
    const Transform* first = row.Children().front();
    for (const auto& [count, spacing] : cases) {
        SCOPED_TRACE(count);
        objects.SetCount(count);
        EXPECT_EQ(int(row.Children().size()), count);
        if (count > 0) {
            // Existing children are kept when the count changes, so the first one remains the same
            // object until the row is emptied.
            EXPECT_EQ(row.Children().front(), first);
        }
        row.Get<SegmentsLayout>()->UpdateLayout();
        EXPECT_EQ(row.Get<RowLayout>()->Spacing(), spacing);
    }
}

TEST_F(ListsTest, AScrollRestsOnTheElementThatItHasReached) {
    for (const int elements : {2, 3, 7}) {
        SCOPED_TRACE(elements);
        auto& scroll = Make<ArrayScroll>(R"({ "components": [ { "type": "RectTransform", "sizeDelta": [300, 100] },
            { "type": "SpriteImage" }, { "type": "ScrollView", "content": "#Content", "isVertical": false },
            { "type": "ArrayScroll", "_smoothTime": 0.5, "_elementsCount": )" +
                                         std::to_string(elements) + R"( } ], "children": [ { "name": "Content",
            "components": [ { "type": "RectTransform", "hold": "Left", "sizeDelta": [2113, 100] } ] } ] })");
        auto& view = *scroll.Get<ScrollView>();
        std::vector<int> reached;
        scroll.IndexChanged().Subscribe([&](int index) { reached.push_back(index); }).KeepForever();
        for (int i = 1; i < elements; ++i) {
            SCOPED_TRACE(i);
            reached.clear();
            // Two drag events without an end imitate a finger on the scroll, and the position is
            // then set directly.
            scroll.OnDragBegan({});
            scroll.OnDragged({});
            // Lands a little past element i: for 3 elements and i = 1 this is 1.4 / 3, about 0.47,
            // from where the scroll must go back to 1 / 3.
            view.SetPosition(Axis::Horizontal, (float(i) + 0.4f) / float(elements));
            StepSeconds(0.5);
            EXPECT_EQ(reached, std::vector{i});
            StepSeconds(3);
            // Element i rests at i / elements, except that the last one goes to the very end, 1.
            EXPECT_NEAR(view.Position(Axis::Horizontal), i == elements - 1 ? 1 : float(i) / float(elements), 1e-5);
            EXPECT_EQ(reached, std::vector{i}) << "it has left the element that it moved to";
        }
        // The subscription writes into a vector of this round, so the scroll has to go before the
        // vector does.
        DestroyNow(&scroll.Owner());
    }
}

TEST_F(ListsTest, OneGroupIsActiveAtATime) {
    auto& groups = Make<ActivationStateGroups>(R"({ "components": [
        { "type": "ActivationStateGroups", "defaultState": 1, "states": [["#A"], ["#A", "#B"], ["#C"]] } ],
        "children": [ { "name": "A" }, { "name": "B" }, { "name": "C" } ] })");
    const auto active = [&] {
        std::string names;
        for (const Transform* child : groups.GetTransform().Children())
            if (child->Owner().IsActiveSelf()) names += child->Name();
        return names;
    };
    EXPECT_EQ(active(), "AB");
    // A state past the end picks the last group.
    groups.SetState(7);
    EXPECT_EQ(active(), "C");
    groups.SetState(-1);
    // A belongs to two groups and follows the later one, which is not chosen here.
    EXPECT_EQ(active(), "") << "the last group of A decides";
}

TEST_F(ListsTest, AToggleItemDoesNotTellItsInitialValue) {
    auto& item = Make<ToggleItem>(R"({ "components": [ { "type": "RectTransform" }, { "type": "Text" },
        { "type": "TextGUI" }, { "type": "Toggle", "isOn": false },
        { "type": "ToggleItem", "label": "#", "toggle": "#" } ] })");
    std::string heard;
    // The toggle starts off and Init turns it on, yet the handler is not called for that. Only the
    // click below reaches it, with the new value.
    item.Init("Music", true, [&](bool value) { heard += value ? "on " : "off "; }).KeepForever();
    EXPECT_TRUE(item.Value());
    EXPECT_EQ(item.Get<TextGUI>()->GetText(), "Music");
    item.GetToggle()->OnClick({});
    EXPECT_EQ(heard, "off ");
}

}  // namespace
}  // namespace Vrumble
