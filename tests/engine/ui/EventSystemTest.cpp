/*
 * Plays touches on a canvas and writes down which objects hear of them, to pin the order of press,
 * drag, release, click and end. Small components append what they hear to one shared string, which
 * has to be cleared before each story. Other tests ask directly which graphics lie under a point,
 * front to back, or listen for changes of canvases and groups further up. The last ones carry
 * presses on to colliders and canvases in the scene, and check that a button that is off still
 * keeps them from what lies behind.
 */
#include "engine/ui/events/EventSystem.h"

#include "engine/graphics/Camera.h"
#include "engine/physics/BoxCollider.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/UiTest.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/events/PointerReceivers.h"

namespace Engine {

// Shared by all the note-taking components below, so the order between different objects shows
// too. The fixture clears it for each test.
std::string notes;

/// Writes down what it hears, with its object's name; "*" marks a dragging pointer.
class PointerNotes : public Component, public IPressReceiver, public IClickReceiver {
    DECLARE_TYPE(PointerNotes)
public:
    void OnPress(const PointerEvent& event) override { Note("press", event); }
    void OnRelease(const PointerEvent& event) override { Note("release", event); }
    void OnClick(const PointerEvent& event) override { Note("click", event); }

protected:
    void Note(const char* what, const PointerEvent& event) {
        notes += Name() + ' ' + what + (event.isDragging ? "*|" : "|");
    }
};
DEFINE_TYPE(PointerNotes, BASES(Component))

class PressNotes final : public Component, public IPressReceiver {
    DECLARE_TYPE(PressNotes)
public:
    void OnPress(const PointerEvent&) override { notes += Name() + " press|"; }
    void OnRelease(const PointerEvent&) override { notes += Name() + " release|"; }
};
DEFINE_TYPE(PressNotes, BASES(Component))

class DragNotes final : public PointerNotes, public IDragReceiver {
    DECLARE_TYPE(DragNotes)
public:
    void OnDragBegan(const PointerEvent& event) override { Note("begin", event); }
    void OnDragged(const PointerEvent& event) override { Note("drag", event); }
    void OnDragEnded(const PointerEvent& event) override { Note("end", event); }
};
DEFINE_TYPE(DragNotes, BASES(PointerNotes))

namespace {

class EventSystemTest : public UiTest {
protected:
    EventSystemTest() { notes.clear(); }

    // Hides the template of the base class, so a plain Add here makes a sprite image and returns
    // its rectangle. The image matters: without a graphic there would be nothing to hit.
    RectTransform& Add(const char* name, Transform& parent, Vector2 corner, Vector2 size) {
        return UiTest::Add<SpriteImage>(name, parent, corner, size).GetRectTransform();
    }

    /// Presses, moves through the other points, and releases at the last one.
    std::string Play(std::initializer_list<Vector2> points) {
        notes.clear();
        InputQueue::BeginTouch(0, *points.begin());
        Step();
        // Starts with the first point again, where the finger already is. That gives a frame
        // without movement, which must not add any notes.
        for (const Vector2 point : points) {
            InputQueue::MoveTouch(0, point);
            Step();
        }
        InputQueue::EndTouch(0);
        Step();
        return notes;
    }

    static std::string HitsAt(Vector2 point) {
        std::string names;
        // The hits come front to back, so the first name is the one that lies on top.
        for (const EventSystem::Hit& hit : EventSystem::HitsAt(point))
            names += hit.graphic->Name() + '@' + hit.canvas->Name() + ' ';
        return names;
    }
};

TEST_F(EventSystemTest, TellsTheObjectsInOrder) {
    RectTransform& list = Add("list", canvas, {0, 0}, {400, 400});
    list.Owner().Add<DragNotes>();
    RectTransform& button = Add("button", list, {0, 0}, {200, 200});
    button.Owner().Add<PointerNotes>();
    Add("label", button, {50, 50}, {100, 100});
    // Hears presses itself, and leaves the click to the button around it.
    Add("sign", button, {0, 150}, {50, 50}).Owner().Add<PressNotes>();
    RectTransform& knob = Add("knob", canvas, {600, 0}, {100, 100});
    knob.Owner().Add<DragNotes>();

    const struct {
        const char* what;
        std::initializer_list<Vector2> points;
        const char* notes;
    } cases[] = {
        {"a click on something that doesn't listen itself", {{100, 100}}, "button press|button release|button click|"},
        {"pressed here, clicked there", {{10, 160}}, "sign press|sign release|button click|"},
        {"a finger trembles", {{100, 100}, {103, 104}}, "button press|button release|button click|"},
        {"the list takes the press away",
         {{100, 100}, {100, 150}, {100, 160}},
         "button press|list begin|button release*|list drag*|list drag*|list end*|"},
        {"dragged by itself, a click is told before the end",
         {{610, 10}, {650, 10}},
         "knob press|knob begin|knob drag*|knob release*|knob click*|knob end*|"},
        {"released elsewhere", {{610, 10}, {900, 10}}, "knob press|knob begin|knob drag*|knob release*|knob end*|"},
        {"pressed beside everything", {{1000, 600}, {100, 100}}, ""},
    };
    // The cases run on the same objects, so each one also shows that the touch before left nothing
    // behind. A move of (3, 4), 5 pixels, is still a click, while 50 pixels begin a drag. When
    // another object takes the drag, the pressed one is released without a click. An object that
    // is both pressed and dragged keeps its press and can still be clicked.
    for (const auto& test : cases) {
        SCOPED_TRACE(test.what);
        EXPECT_EQ(Play(test.points), test.notes);
    }

    // The system takes the touch away.
    notes.clear();
    InputQueue::BeginTouch(0, {100, 100});
    Step();
    // The button hears its release, so it doesn't stay pressed, but no click follows.
    InputQueue::ReleaseAll();
    Step();
    EXPECT_EQ(notes, "button press|button release|");

    // Two fingers are two stories.
    notes.clear();
    InputQueue::BeginTouch(0, {100, 100});
    InputQueue::BeginTouch(1, {610, 10});
    Step();
    InputQueue::EndTouch(0);
    Step();
    EXPECT_EQ(notes, "button press|knob press|button release|button click|");
    InputQueue::EndTouch(1);
    Step();

    // Who is dragged by one finger follows no second until the first is lifted.
    const auto move = [&](int finger, Vector2 point) {
        // Also drops what the lifting of a finger has told in between, such as the end of the
        // list's first drag.
        notes.clear();
        InputQueue::MoveTouch(finger, point);
        Step();
        return notes;
    };
    InputQueue::BeginTouch(1, {300, 300});
    InputQueue::BeginTouch(2, {100, 100});
    Step();
    EXPECT_EQ(move(1, {300, 350}), "list begin|list drag*|");
    // The second finger has moved 50 pixels, enough for a drag, but the list is taken. Its button
    // isn't released either and stays pressed.
    EXPECT_EQ(move(2, {100, 150}), "");
    EXPECT_EQ(move(1, {300, 360}), "list drag*|");
    InputQueue::EndTouch(1);
    Step();
    // Now the list is free. The button is let go only after the drag has begun, which is why its
    // release carries the star.
    EXPECT_EQ(move(2, {100, 170}), "list begin|button release*|list drag*|");
}

TEST_F(EventSystemTest, FindsWhatLiesInFront) {
    Add("back", canvas, {0, 0}, {300, 300});
    RectTransform& front = Add("front", canvas, {0, 0}, {300, 300});
    Transform& window = AddCanvas("Window", &canvas);
    Add("sheet", window, {0, 0}, {300, 300});
    // A nested canvas without an order of its own takes its place among its siblings, and as the
    // last of them it lies on top.
    EXPECT_EQ(HitsAt({10, 10}), "sheet@Window front@Canvas back@Canvas ");

    // A canvas with an order of its own leaves its place among the siblings.
    window.SetAsFirstSibling();
    EXPECT_EQ(HitsAt({10, 10}), "front@Canvas back@Canvas sheet@Window ");
    window.Get<Canvas>()->SetOrder(1);
    EXPECT_EQ(HitsAt({10, 10}), "sheet@Window front@Canvas back@Canvas ");
    // With its canvas off, the sheet can't be hit at all; it doesn't fall back to the canvas
    // around it.
    window.Get<Canvas>()->SetEnabled(false);
    EXPECT_EQ(HitsAt({10, 10}), "front@Canvas back@Canvas ");

    // Outermost canvases of the same order lie as the scene lists them.
    Transform& other = AddCanvas("Other");
    Add("cover", other, {0, 0}, {300, 300});
    EXPECT_EQ(HitsAt({10, 10}), "cover@Other front@Canvas back@Canvas ");
    other.SetAsFirstSibling();
    EXPECT_EQ(HitsAt({10, 10}), "front@Canvas back@Canvas cover@Other ");
    other.Owner().SetActive(false);

    front.Get<Graphic>()->SetTakesPresses(false);
    EXPECT_EQ(HitsAt({10, 10}), "back@Canvas ");
    front.Get<Graphic>()->SetTakesPresses(true);
    // A group that lets presses through works on the graphics under it just as the graphic's own
    // switch does. Turning the group off below makes the front one count again.
    front.Owner().Add<CanvasGroup>()->SetBlocksPresses(false);
    EXPECT_EQ(HitsAt({10, 10}), "back@Canvas ");
    front.Get<CanvasGroup>()->SetEnabled(false);

    front.Owner().Add<ClipArea>();
    RectTransform& turned = Add("turned", front, {200, 200}, {100, 100});
    // The new pivot moves the square's center to (200, 200). Turned by 45 degrees, it reaches
    // about 70.7 along each axis. So 55 straight up is inside, though it wouldn't be unturned, and
    // (40, 40) is outside, as 40 + 40 exceeds 70.7.
    turned.SetPivot({0.5f, 0.5f});
    turned.SetLocalRotation(Quaternion::Euler({0, 0, 45}));
    EXPECT_EQ(HitsAt({200, 255}), "turned@Canvas front@Canvas back@Canvas ");
    EXPECT_EQ(HitsAt({240, 240}), "front@Canvas back@Canvas ") << "beside the corner that has turned away";
    // The point (310, 250) is inside the turned square, but the clipping parent ends at x = 300.
    turned.SetAnchoredPosition({300, 250});
    EXPECT_EQ(HitsAt({310, 250}), "") << "cut off";
}

TEST_F(EventSystemTest, TellsWhatHappensToCanvasesAndGroupsAbove) {
    RectTransform& rect = Add("part", Add("middle", canvas, {0, 0}, {100, 100}), {0, 0}, {10, 10});
    std::string told;
    DisposableSet listening;
    listening.Add(rect.CanvasChanged().Subscribe([&] { told += "canvas "; }));
    listening.Add(rect.CanvasGroupChanged().Subscribe([&] { told += "group "; }));
    // Forgets what was told earlier, such as by adding the group, so only the action itself
    // counts.
    const auto after = [&](const auto& action) {
        told.clear();
        action();
        return told;
    };
    auto& group = *canvas.Owner().Add<CanvasGroup>();
    EXPECT_EQ(after([&] { group.SetAlpha(0.5f); }), "group ");
    // The same alpha again is no change and isn't told.
    EXPECT_EQ(after([&] { group.SetAlpha(0.5f); }), "");
    EXPECT_EQ(after([&] { group.SetEnabled(false); }), "group ");
    EXPECT_EQ(after([&] { canvas.Get<Canvas>()->SetEnabled(false); }), "canvas ");
    // Moving the parent tells both, although the group above was already off and the new canvas
    // has none.
    EXPECT_EQ(after([&] { rect.ParentRect()->SetParent(&AddCanvas("Other")); }), "canvas group ");
}

TEST_F(EventSystemTest, ReachesIntoTheScene) {
    auto& camera = *SceneObject::Create("Camera")->Add<Camera>();
    camera.GetTransform().SetPosition({0, 0, -10});

    auto& box = *SceneObject::Create("box")->Add<BoxCollider>();
    box.Owner().Add<PointerNotes>();
    Step();
    // The middle of the 1280 x 720 screen, where the camera looks straight at the box.
    EXPECT_EQ(Play({{640, 360}}), "box press|box release|box click|");

    // A canvas as large as the box, in front of it. It is seen at half the size of one that is half as far away.
    RectTransform& sign = AddCanvas("Sign");
    sign.Get<Canvas>()->SetSpace(CanvasSpace::World);
    sign.SetLocalScale({0.01f, 0.01f, 0.01f});
    sign.SetSize({100, 100});
    sign.SetPositionAndRotation({0, 0, -5}, {});
    // Covers only the right half of the sign, from 0 to 0.5 m. The left half has no graphic and
    // lets presses through to the box.
    Add("lamp", sign, {50, 0}, {50, 100}).Owner().Add<PointerNotes>();
    // Pixels for one metre at the depth of the sign, not of the box. The points below are metres
    // on the sign: 0.45 is on the lamp, -0.1 on its empty half, and 0.55 beyond its edge and,
    // further back, beside the box too.
    const float pixelsPerMetre = camera.ToScreen({1, 0, -5}).x - 640;
    EXPECT_EQ(Play({{640 + pixelsPerMetre * 0.45f, 360}}), "lamp press|lamp release|lamp click|");
    EXPECT_EQ(Play({{640 - pixelsPerMetre * 0.1f, 360}}), "box press|box release|box click|");
    EXPECT_EQ(Play({{640 + pixelsPerMetre * 0.55f, 360}}), "");

    // Nothing on this image listens, yet it keeps the press from the scene behind it.
    Add("cover", canvas, {0, 0}, {1280, 720});
    EXPECT_EQ(Play({{640, 360}}), "");
}

TEST_F(EventSystemTest, ButtonsThatAreOffSwallowPresses) {
    RectTransform& behind = Add("behind", canvas, {0, 0}, {300, 300});
    int clicks = 0;
    int clicksBehind = 0;
    behind.Owner().Add<Button>()->Clicked().Add([&] { ++clicksBehind; }).KeepForever();
    RectTransform& rect = Add("button", canvas, {0, 0}, {100, 100});
    Button& button = *rect.Owner().Add<Button>();
    button.Clicked().Add([&] { ++clicks; }).KeepForever();
    // Sits on the canvas, above both buttons, so it turns the one behind off as well. That makes
    // the case with only the front button off the telling one for clicks that slip through.
    CanvasGroup& group = *canvas.Owner().Add<CanvasGroup>();

    const struct {
        bool isOn, isGroupOn;
        int clicks;
    } cases[] = {{true, true, 1}, {false, true, 0}, {true, false, 0}, {true, true, 1}};
    for (const auto& test : cases) {
        clicks = 0;
        // Otherwise the selection of the case before would still be there when a button that is
        // off is pressed.
        EventSystem::Select(nullptr);
        button.SetInteractable(test.isOn);
        group.SetInteractable(test.isGroupOn);
        Play({{50, 50}});
        EXPECT_EQ(clicks, test.clicks);
        EXPECT_EQ(clicksBehind, 0);
        EXPECT_EQ(EventSystem::Selected(), test.clicks ? &rect.Owner() : nullptr);
    }
    // A press on nothing takes the selection away.
    Play({{900, 600}});
    EXPECT_EQ(EventSystem::Selected(), nullptr);
}

}  // namespace
}  // namespace Engine
