/*
 * Checks how a rectangle is placed from its anchors, pivot, size delta and anchored position, and
 * that the result holds when the parent is resized or changed, the object is moved directly, or a
 * copy is made. The fixture's parent has its pivot in its lower left corner, so the child's local
 * position counts from there. Most results are compared as text, which Text and PlaceOf make from
 * vectors.
 */
#include "engine/ui/RectTransform.h"

#include "GameTest.h"
#include "engine/platform/Display.h"
#include "engine/ui/Canvas.h"

namespace Engine {
namespace {

class RectTransformTest : public GameTest {
protected:
    /// A parent of 400 × 200 whose pivot is its lower left corner.
    RectTransform& parent = []() -> RectTransform& {
        RectTransform* rect = RectTransform::Create("Parent");
        rect->SetPivot({0, 0});
        rect->SetSize({400, 200});
        return *rect;
    }();
    RectTransform& child = *RectTransform::Create("Child", &parent);

    // The cast to int cuts fractions off toward zero, so 0.9 and -0.9 both read as 0.
    static std::string Text(Vector2 v) { return std::to_string(int(v.x)) + "," + std::to_string(int(v.y)); }
    static std::string PlaceOf(const RectTransform& rect) {
        const Vector3 position = rect.LocalPosition();
        // GetRect counts from the rectangle's own pivot, so its min has to be added to the pivot's
        // position to give the corner.
        return Text(Vector2(position.x, position.y) + rect.GetRect().min) + " " + Text(rect.Size());
    }
};

TEST_F(RectTransformTest, AnchorsHoldTheRectangle) {
    // In the third case the size is the anchored span plus the delta, 400 - 30 by 200 - 40. The
    // pivot (0, 1) picks the point (0, 200) between the anchors, the position moves it to (10,
    // 190), and 160 below that lies the corner (10, 30). The offsets are the distances of the
    // corners from their anchors: (10, 30) from (0, 0), and (380, 190) less (400, 200).
    const struct {
        Vector2 anchorMin, anchorMax, pivot, position, delta;
        const char* place;  ///< lower left corner and size in the parent
        const char* offsets;
    } cases[] = {
        {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {0, 0}, {100, 50}, "150,75 100,50", "-50,-25 50,25"},
        {{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {0, 0}, "0,0 400,200", "0,0 0,0"},
        {{0, 0}, {1, 1}, {0, 1}, {10, -10}, {-30, -40}, "10,30 370,160", "10,30 -20,-10"},
        {{0, 1}, {0.5f, 1}, {0.25f, 1}, {0, -5}, {20, 60}, "-5,135 220,60", "-5,-65 15,-5"},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.place);
        child.SetPivot(test.pivot);
        child.SetAnchors(test.anchorMin, test.anchorMax);
        child.SetSizeDelta(test.delta);
        child.SetAnchoredPosition(test.position);
        EXPECT_EQ(PlaceOf(child), test.place);
        EXPECT_EQ(Text(child.OffsetMin()) + " " + Text(child.OffsetMax()), test.offsets);

        const Vector2 min = child.OffsetMin();
        const Vector2 max = child.OffsetMax();
        // Zero offsets first move the rectangle away, so that the second call has to bring back
        // both size and position by itself.
        child.SetOffsets({}, {});
        child.SetOffsets(min, max);
        EXPECT_EQ(PlaceOf(child), test.place);
    }
}

TEST_F(RectTransformTest, FollowsItsParentAndRemembersWhatItWasGiven) {
    child.SetAnchors({1, 0}, {1, 1});
    child.SetSizeDelta({30, -20});
    child.SetAnchoredPosition({-10.1f, 0.3f});
    RectTransform& grandchild = *RectTransform::Create("Grandchild", &child);
    grandchild.Fill();
    std::string resized;
    grandchild.Own(grandchild.SizeChanged().Subscribe([&] { resized += Text(grandchild.Size()) + " "; }));

    // Only the first step changes the height, from 200 to 300, and the child's horizontal anchors
    // coincide, so the growing width moves it without resizing it. Hence one event, with 300 - 20
    // = 280. The exact comparisons below would catch a position that is computed back from the
    // place and drifts.
    for (int i = 1; i <= 100; ++i) parent.SetSize({400 + 0.7f * float(i), 300});
    EXPECT_EQ(child.AnchoredPosition().x, -10.1f);
    EXPECT_EQ(child.AnchoredPosition().y, 0.3f);
    EXPECT_EQ(resized, "30,280 ");

    // Somebody moves the object without knowing of rectangles.
    child.SetLocalPosition({0, 0});
    // The parent is now 470 wide and the anchors' middle lies at (470, 150), so local (0, 0) is
    // that far to the left and below.
    EXPECT_EQ(Text(child.AnchoredPosition()), "-470,-150");
    child.SetSize({60, 60});
    EXPECT_EQ(Text(grandchild.Size()), "60,60");
    // The anchors span 0 by 300, so a size of 60 by 60 needs a delta of 60 and 60 - 300.
    EXPECT_EQ(Text(child.SizeDelta()), "60,-240");
}

TEST_F(RectTransformTest, KeepsItsPlaceInTheWorldOrUnderItsParent) {
    child.SetAnchors({0, 0}, {0, 0});
    child.SetAnchoredPosition({5, 5});
    RectTransform& other = *RectTransform::Create("Other");
    other.SetSize({1000, 1000});
    other.SetLocalPosition({100, 100});

    child.SetParent(&other, false);
    EXPECT_EQ(Text(child.AnchoredPosition()), "5,5");
    // The other's pivot is its middle, so its lower left corner lies at 100 - 500 = -400, and 5
    // more gives -395.
    EXPECT_EQ(child.Position(), Vector3(-395, -395));
    child.SetParent(&parent);
    EXPECT_EQ(child.Position(), Vector3(-395, -395));
    EXPECT_EQ(Text(child.AnchoredPosition()), "-395,-395");
}

TEST_F(RectTransformTest, CopiesStandRightBeforeTheirFirstHook) {
    child.SetAnchors({0, 0}, {1, 0.5f});
    child.SetSizeDelta({0, 0});
    child.SetAnchoredPosition({3, 4});
    SceneObject* source = Instantiate(parent.Owner());
    source->SetActive(false);
    for (const bool active : {true, false}) {
        SCOPED_TRACE(active);
        source->SetActive(active);
        RectTransform* frame = RectTransform::Create("Frame");
        const SceneObject* copy = Instantiate(*source, &frame->Owner().GetTransform());
        // No step is made between copying and reading, so the place must be right at once, for an
        // inactive source too.
        const RectTransform* inner = RectTransform::From(copy->GetTransform().Children().front());
        ASSERT_NE(inner, nullptr);
        EXPECT_EQ(PlaceOf(*inner), "3,4 400,100");
        EXPECT_EQ(Text(inner->AnchoredPosition()), "3,4");
    }
}

TEST_F(RectTransformTest, CanvasesCoverScreensOfAnyShape) {
    const struct {
        int width, height;
        const char* size;
    } cases[] = {{1280, 720, "1280,720"}, {2400, 1080, "1600,720"}, {2048, 1536, "1280,960"}, {640, 360, "1280,720"}};
    RectTransform& root = *RectTransform::Create("Window");
    root.Owner().Add<Canvas>();
    RectTransform& corner = *RectTransform::Create("Corner", &root);
    corner.SetAnchors({1, 1}, {1, 1});
    for (const auto& test : cases) {
        Display::SetSize(test.width, test.height);
        Step();
        EXPECT_EQ(Text(root.Size()), test.size);
        // The canvas takes the smaller of width / 1280 and height / 720 as its scale: 2400 by 1080
        // gives 1.5 and so 1600 by 720 units. The corner's world position is still in pixels.
        EXPECT_EQ(corner.Position(), Vector3(float(test.width), float(test.height)));
    }
}

}  // namespace
}  // namespace Engine
