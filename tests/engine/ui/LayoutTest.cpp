/*
 * Builds small trees of rectangles, lets a layout pass arrange them, and compares every child's
 * place and size as one line of text. The pass runs within a stepped frame or at once through
 * Settle, and until then the children keep their old places. Rows, grids and fitters are checked
 * with numbers that can be worked out by hand.
 */
#include "engine/ui/layout/LayoutPass.h"

#include "GameTest.h"
#include "engine/ui/layout/ContentFitter.h"
#include "engine/ui/layout/GridLayout.h"
#include "engine/ui/layout/LayoutItem.h"
#include "engine/ui/layout/LineLayout.h"

namespace Engine {
namespace {

class LayoutTest : public GameTest {
protected:
    RectTransform& Add(Transform* parent, Vector2 size) {
        RectTransform* rect = RectTransform::Create("Item", parent);
        rect->SetSize(size);
        return *rect;
    }

    /// Left edge, upper edge (from the parent's top) and size of each child.
    static std::string ChildrenOf(const RectTransform& parent) {
        std::string text;
        for (Transform* child : parent.Children()) {
            const RectTransform& rect = *RectTransform::From(child);
            // Local positions count from the parent's pivot and each rectangle from its own.
            // Taking off the parent's lower left corner and adding the child's makes both
            // independent of pivots.
            const Vector2 corner =
                Vector2(rect.LocalPosition().x, rect.LocalPosition().y) - parent.GetRect().min + rect.GetRect().min;
            for (const float number :
                 {corner.x, parent.Height() - corner.y - rect.Height(), rect.Width(), rect.Height()})
                text += std::to_string(int(std::lround(number))) + ' ';
            // Turns the space after the last number into the mark between children.
            text.back() = '|';
        }
        return text;
    }

    RectTransform& parent = Add(nullptr, {300, 100});
};

TEST_F(LayoutTest, RowsPlaceTheirChildrenAndFollowThem) {
    auto& row = *parent.Owner().Add<RowLayout>();
    row.SetPadding({.left = 10, .right = 20, .top = 5});
    row.SetSpacing(4);
    Add(&parent, {50, 20});
    RectTransform& second = Add(&parent, {30, 40});
    second.Fill();  // anchors that the row has to change without changing the size
    second.SetSize({30, 40});
    Step();
    // The second child starts at 10 + 50 + 4 = 64. Both keep their own sizes.
    EXPECT_EQ(ChildrenOf(parent), "10 5 50 20|64 5 30 40|");

    row.SetReversed(true);
    row.SetAlignment(TextAlignment::Right);
    Step();
    // Reversed, the first child ends at 300 - 20 = 280 and starts at 230; the next starts at 230 -
    // 4 - 30 = 196. Upright they are centered below the padding: 5 + (95 - 20) / 2 = 42.5, rounded
    // to 43.
    EXPECT_EQ(ChildrenOf(parent), "230 43 50 20|196 33 30 40|");

    RectTransform& third = Add(&parent, {10, 10});
    third.SetAsFirstSibling();
    second.Owner().SetActive(false);
    Step();
    // The inactive child is still listed, but at its old place: the row neither moves it nor
    // leaves room for it.
    EXPECT_EQ(ChildrenOf(parent), "270 48 10 10|216 43 50 20|196 33 30 40|");
    DestroyNow(&third.Owner());
    // Closes the gap without a frame in between.
    LayoutPass::Settle();
    EXPECT_EQ(ChildrenOf(parent), "230 43 50 20|196 33 30 40|");
}

TEST_F(LayoutTest, RowsShareOutTheRoom) {
    const struct {
        float width;
        Vector2 share;  ///< of the first and the second child
        const char* children;
    } cases[] = {
        {300, {0, 0}, "0 0 100 40|100 0 60 40|"},
        {300, {1, 0}, "0 0 240 40|240 0 60 40|"},
        {300, {1, 3}, "0 0 135 40|135 0 165 40|"},
        {120, {1, 3}, "0 0 70 40|70 0 50 40|"},  // both give up the same part of what they can spare
        {60, {0, 0}, "0 0 40 40|40 0 40 40|"},
    };
    auto& row = *parent.Owner().Add<RowLayout>();
    row.SetResizes(true, true);
    LayoutItem* items[2];
    for (int i = 0; i < 2; ++i) {
        items[i] = Add(&parent, {1, 1}).Owner().Add<LayoutItem>();
        items[i]->SetPreferred({i == 0 ? 100.f : 60.f, 40});
        items[i]->SetSmallest({40, 40});
    }
    // With shares of 1 and 3 the spare 140 is split into 35 and 105. At a width of 120, 40 are
    // missing while the children can spare 60 and 20, so each gives up half of that: 70 and 50. At
    // 60 both stop at their smallest and stick out of the parent.
    for (const auto& test : cases) {
        SCOPED_TRACE(test.children);
        parent.SetWidth(test.width);
        items[0]->SetShare({test.share.x, 0});
        items[1]->SetShare({test.share.y, 0});
        Step();
        EXPECT_EQ(ChildrenOf(parent), test.children);
    }
}

TEST_F(LayoutTest, GridsFillRowByRow) {
    auto& grid = *parent.Owner().Add<GridLayout>();
    grid.SetCellSize({80, 30});
    grid.SetSpacing({30, 5});
    for (int i = 0; i < 4; ++i) Add(&parent, {7, 7});
    Step();
    // Three cells and two gaps fill the 300 exactly, 3 * 80 + 2 * 30, so the fourth begins a new
    // row at 30 + 5.
    EXPECT_EQ(ChildrenOf(parent), "0 0 80 30|110 0 80 30|220 0 80 30|0 35 80 30|");
    grid.SetColumns(2);
    grid.SetAlignment(TextAlignment::Bottom);
    Step();
    // Two columns take 190 and start at (300 - 190) / 2 = 55. Two rows take 65, so at the bottom
    // they start at 35.
    EXPECT_EQ(ChildrenOf(parent), "55 35 80 30|165 35 80 30|55 70 80 30|165 70 80 30|");
}

TEST_F(LayoutTest, FittersGrowWithWhatTheyHold) {
    parent.Owner().Add<ColumnLayout>()->SetSpacing(10);
    parent.Owner().Add<ContentFitter>();
    for (int i = 0; i < 2; ++i) {
        RectTransform& row = Add(&parent, {1, 1});
        row.Owner().Add<RowLayout>();
        row.Owner().Add<ContentFitter>();
        Add(&row, {50, 20});
    }
    // One pass has to be enough, though the outer size depends on the rows and theirs on the
    // leaves: 20 + 10 + 20 = 50 high.
    LayoutPass::Settle();
    EXPECT_EQ(ChildrenOf(parent), "0 0 50 20|0 30 50 20|");
    EXPECT_EQ(parent.Size(), Vector2(50, 50));

    // What stands free has a row of its own, as wide as what is around it.
    RectTransform& free = Add(&parent, {1, 1});
    free.Owner().Add<LayoutItem>()->SetFree(true);
    free.Fill();
    free.Owner().Add<RowLayout>()->SetAlignment(TextAlignment::BottomRight);
    Add(&free, {10, 10});
    Step();
    // Still 50 x 50 around it, since a free child takes no part in the column or in the fitted
    // size.
    EXPECT_EQ(ChildrenOf(free), "40 40 10 10|");

    // One leaf changes, and everything above follows in the same frame.
    Add(RectTransform::From(parent.Children()[0]), {25, 35});
    Step();
    // The first row grows to 75 x 35, the second moves down to 45, and the parent reaches 75 x 65.
    // The free child stretches along, which takes its own item to 75 - 10 and 65 - 10.
    EXPECT_EQ(ChildrenOf(parent), "0 0 75 35|0 45 50 20|0 0 75 65|");
    EXPECT_EQ(ChildrenOf(free), "65 55 10 10|");
}

}  // namespace
}  // namespace Engine
