/*
 * Follows each touch from press to release and tells the components that listen on the objects
 * involved. `Update`, subscribed to the input for good, hands every touch to `FollowTouch`, which
 * keeps one `Pointer` for it and calls `Press` or `Move`, then `Release` once it is over. What
 * lies under a point comes from `TopObjectAt`: graphics first, then colliders. `FindReceiver`
 * climbs from there to an object that listens, and `TellAll` calls its components. Pointers and
 * the selected object live in the state behind `Now`, which the public functions read as well.
 */
#include "engine/ui/events/EventSystem.h"

#include <algorithm>
#include <deque>

#include "engine/base/FirstUse.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RayHit.h"
#include "engine/platform/Console.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasContent.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/controls/ClickPause.h"
#include "engine/ui/events/PointerReceivers.h"

namespace Engine {
namespace {

struct Pointer : PointerEvent {
    Handle<SceneObject> clickable;  ///< hears of a click if it is released above it

    struct Moment {
        double time = 0;  ///< real seconds
        Vector2 position;
    };
    std::deque<Moment> way;  ///< the last of it, for the velocity
};

struct PointerState {
    Handle<SceneObject> selected;
    std::vector<Pointer> pointers;  ///< one for each touch that is down
    std::optional<Vector2> lastPress;
};

PointerState& Now() {
    // Made by the first call, so it doesn't depend on the order in which globals are initialized.
    static FirstUse<PointerState> state;
    return state;
}

/// The nearest object from here upwards with an active component that listens.
template <class Receiver>
SceneObject* FindReceiver(SceneObject* object) {
    // The object itself counts as the first step, and null in gives null out, so a press on
    // nothing needs no check by the caller.
    for (; object; object = object->GetTransform().Parent() ? &object->GetTransform().Parent()->Owner() : nullptr)
        for (Component* component : object->Components())
            if (component->IsActive() && dynamic_cast<Receiver*>(component)) return object;
    return nullptr;
}

template <class Receiver, class Tell>
void TellAll(SceneObject* object, Tell&& tell) {
    if (!object) return;
    // Receivers may add, remove or destroy components while they are told. The loop runs over a
    // copy of handles and checks each one just before its turn.
    std::vector<Handle<Component>> components(object->Components().begin(), object->Components().end());
    for (const Handle<Component> component : components) {
        if (!component || !component->IsActive()) continue;
        if (auto* receiver = dynamic_cast<Receiver*>(component.Get())) Guarded([&] { tell(*receiver); });
    }
}

SceneObject* TopObjectAt(Vector2 point) {
    const std::vector<EventSystem::Hit> hits = EventSystem::HitsAt(point);
    // The topmost graphic wins even if nothing on it or above it listens; it then shields the
    // scene behind it.
    if (!hits.empty()) return &hits.front().graphic->Owner();
    const Camera* camera = Camera::Main();
    if (!camera) return nullptr;
    const Camera::Ray ray = camera->RayThrough(point);
    // The ray uses the camera's own range and layers, so what the camera leaves out can't be
    // pressed.
    const std::optional<RayHit> hit =
        Physics::CastRay(ray.origin, ray.direction, camera->Farthest(), camera->LayerMask());
    return hit && hit->collider ? &hit->collider->Owner() : nullptr;
}

void Press(Pointer& pointer) {
    Now().lastPress = pointer.position;
    SceneObject* top = TopObjectAt(pointer.position);
    // Whatever is pressed, what was selected before isn't any more, unless it is pressed again.
    if (EventSystem::Selected() && FindReceiver<ISelectReceiver>(top) != EventSystem::Selected())
        EventSystem::Select(nullptr);

    // Three separate searches, as the receivers may be different objects. For a button in a scroll
    // view, press and click go to the button and drags to the view.
    pointer.pressed = FindReceiver<IPressReceiver>(top);
    pointer.clickable = FindReceiver<IClickReceiver>(top);
    // Only the click is withheld; press and drag are told as usual.
    if (pointer.clickable && ClickPause::Holds(pointer.clickable->GetTransform())) pointer.clickable = nullptr;
    pointer.dragged = FindReceiver<IDragReceiver>(top);
    TellAll<IPressReceiver>(pointer.pressed, [&](IPressReceiver& receiver) { receiver.OnPress(pointer); });
    TellAll<IDragReceiver>(pointer.dragged, [&](IDragReceiver& receiver) { receiver.OnDragPrepared(pointer); });
}

void TellRelease(const PointerEvent& pointer) {
    TellAll<IPressReceiver>(pointer.pressed, [&](IPressReceiver& receiver) { receiver.OnRelease(pointer); });
}

bool IsDraggedByAnother(const Pointer& pointer) {
    // Compares ids, since the pointer itself is in the list too.
    return std::ranges::any_of(Now().pointers, [&](const Pointer& other) {
        return other.id != pointer.id && other.isDragging && other.dragged == pointer.dragged;
    });
}

/// A flick may be over within a frame or two, so the place of the press counts as well.
void Measure(Pointer& pointer) {
    // Seconds. What seems to be quicker than a finger has only fallen between two frames.
    constexpr double Memory = 0.1;
    constexpr double Quickest = 0.05;
    const double now = Time::RealNow();
    std::deque<Pointer::Moment>& way = pointer.way;
    // At least two moments stay, however old, so a long frame still gives a distance to measure.
    // After the first one alone the velocity is zero.
    way.push_back({now, pointer.position});
    while (way.size() > 2 && way.front().time < now - Memory) way.pop_front();
    // A flick of 30 pixels within 0.016 seconds is divided by 0.05 and counts as 600 pixels a
    // second, not 1875.
    const double seconds = std::max(now - way.front().time, Quickest);
    pointer.velocity = (pointer.position - way.front().position) / float(seconds);
}

void Move(Pointer& pointer) {
    if (!pointer.dragged || pointer.movement.SquaredLength() == 0) return;
    if (!pointer.isDragging) {
        const Vector2 way = pointer.position - pointer.pressPosition;
        const float threshold = EventSystem::DragThreshold();
        if (way.Length() < threshold) return;
        // The second finger loses its click, and its way is counted anew from here. If the first
        // one lets go, it has to cover the threshold once more before it drags.
        if (IsDraggedByAnother(pointer)) {
            pointer.clickable = nullptr;
            pointer.pressPosition = pointer.position;
            return;
        }
        // In a long frame the finger has come far since then, and what it drags has to catch up.
        PointerEvent begin = pointer;
        // The drag begins where the threshold was crossed. Pressed at (100, 100), now at (100,
        // 150) with a threshold of 10, it begins at (100, 110), and `OnDragged` below brings the
        // rest. In this copy `isDragging` is still false.
        begin.position = pointer.pressPosition + way * (threshold / way.Length());
        TellAll<IDragReceiver>(pointer.dragged, [&](IDragReceiver& receiver) { receiver.OnDragBegan(begin); });
        pointer.isDragging = true;
    }
    // Clearing `pressed` keeps `Release` from telling the same object a second time.
    if (pointer.pressed && pointer.pressed != pointer.dragged) {
        TellRelease(pointer);
        pointer.pressed = nullptr;
    }
    // An object that takes both clicks and drags keeps its click even after being dragged.
    if (pointer.clickable != pointer.dragged) pointer.clickable = nullptr;
    TellAll<IDragReceiver>(pointer.dragged, [&](IDragReceiver& receiver) { receiver.OnDragged(pointer); });
}

void Release(Pointer& pointer, bool isCancelled) {
    // The release is told even when the touch is cancelled. It comes before the search for the
    // click's target, so whatever `OnRelease` changes on the screen already counts there.
    TellRelease(pointer);
    if (pointer.clickable && !isCancelled &&
        FindReceiver<IClickReceiver>(TopObjectAt(pointer.position)) == pointer.clickable)
        TellAll<IClickReceiver>(pointer.clickable, [&](IClickReceiver& receiver) { receiver.OnClick(pointer); });
    pointer.pressed = nullptr;
    if (pointer.isDragging)
        TellAll<IDragReceiver>(pointer.dragged, [&](IDragReceiver& receiver) { receiver.OnDragEnded(pointer); });
}

void FollowTouch(const Touch& touch) {
    std::vector<Pointer>& pointers = Now().pointers;
    auto pointer = std::ranges::find(pointers, touch.id, &PointerEvent::id);
    if (pointer == pointers.end()) {
        // A touch whose beginning wasn't seen has no press to go on from and is ignored.
        if (touch.phase != TouchPhase::Began) return;
        pointers.emplace_back();
        pointer = std::prev(pointers.end());
        pointer->id = touch.id;
        pointer->pressPosition = touch.position;
    }
    pointer->position = touch.position;
    pointer->movement = touch.movement;
    // Measured before anything is told, so receivers find the current velocity in the event.
    Measure(*pointer);
    if (touch.phase == TouchPhase::Began) {
        Press(*pointer);
    } else {
        Move(*pointer);
    }
    // Comes after `Move`, so movement in the last frame still reaches the dragged object before
    // the drag ends.
    if (touch.IsOver()) {
        Release(*pointer, touch.phase == TouchPhase::Cancelled);
        pointers.erase(pointer);
    }
}

void Update() {
    // Loops over a copy, as receivers run in between.
    for (const Touch& touch : std::vector(Input::Touches())) FollowTouch(touch);
    const Vector2 wheel = Input::Wheel();
    if (wheel.SquaredLength() > 0) {
        SceneObject* turned = FindReceiver<IWheelReceiver>(TopObjectAt(Input::PointerPosition()));
        TellAll<IWheelReceiver>(turned, [&](IWheelReceiver& receiver) { receiver.OnWheel(wheel); });
    }
}

/// The events are passed on for as long as the program runs.
[[maybe_unused]] const bool isListening = (Input::Updated().Subscribe(&Update).KeepForever(), true);

}  // namespace

SceneObject* EventSystem::Selected() {
    return Now().selected;
}

void EventSystem::Select(SceneObject* object) {
    const Handle<SceneObject> before = Now().selected;
    if (before == object) return;
    // Set before anybody is told, so `Selected` gives the new object within `OnDeselected`, and
    // selecting it again from there ends at the check above.
    Now().selected = object;
    TellAll<ISelectReceiver>(before, [](ISelectReceiver& receiver) { receiver.OnDeselected(); });
    // Whoever was told may have chosen something else.
    if (Now().selected == object)
        TellAll<ISelectReceiver>(object, [](ISelectReceiver& receiver) { receiver.OnSelected(); });
}

std::vector<EventSystem::Hit> EventSystem::HitsAt(Vector2 screenPoint) {
    std::vector<Hit> hits;
    std::vector<Canvas*> roots = Canvas::Roots();
    // The last root is asked first, and its graphics come first in the result; `TopObjectAt`
    // relies on that when it takes the front one.
    std::ranges::reverse(roots);
    for (Canvas* root : roots) {
        const std::optional<Vector2> point = root->PointUnder(screenPoint);
        if (!point) continue;
        const CanvasContent content(*root);
        for (const CanvasContent::Item* item : content.At(*point)) hits.push_back({item->graphic, item->canvas, root});
    }
    return hits;
}

SceneObject* EventSystem::PressedBy(int touchId) {
    const auto pointer = std::ranges::find(Now().pointers, touchId, &PointerEvent::id);
    // Null also after a drag has taken the press away, though the touch is still down.
    return pointer == Now().pointers.end() ? nullptr : pointer->pressed.Get();
}

std::optional<Vector2> EventSystem::LastPress() {
    return Now().lastPress;
}

float EventSystem::DragThreshold() {
    // Grows with the shorter side of the display: 10 pixels at 720, 15 at 1080.
    return 10 * float(std::min(Display::Width(), Display::Height())) / 720;
}

}  // namespace Engine
