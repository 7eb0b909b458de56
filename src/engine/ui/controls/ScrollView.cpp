/*
 * Scrolls by setting the content's anchored position: from drags, the wheel and SetPosition at
 * once, and from OnLateFrame for gliding and springing back. Drag, wheel and glide share WayBack,
 * the shift that would bring the content back within its ends, which is zero while it is there. A
 * drag's end leaves a velocity that Glide then uses up. Listeners hear of moves through
 * TellChange, which compares the position with the one last told.
 */
#include "engine/ui/controls/ScrollView.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/math/SmoothDamp.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/layout/LayoutPass.h"

namespace Engine {
namespace {

constexpr float SlowestGlide = 1;  ///< units a second; slower is standing still
constexpr float PullResistance = 0.55f;

/// How far something gives way that is pulled that far beyond its end.
float Stretch(float pull, float length) {
    if (length <= 0) return 0;
    // Nears `length` but doesn't reach it, and keeps the pull's sign: with a length of 200, a pull
    // of 100 gives about 43 and one of 1000 about 147.
    return std::copysign((1 - 1 / (std::abs(pull) * PullResistance / length + 1)) * length, pull);
}

}  // namespace

DEFINE_TYPE(ScrollView, BASES(UiPart) FIELDS(content, window, isHorizontal, isVertical, isElastic, glides, springTime,
                                             glideRest, wheelStep, changed) CALLS(SetVelocity, StopMoving))

void ScrollView::SetContent(RectTransform* value) {
    content = value;
    // Takes the new content's position as already told, so the exchange itself raises nothing.
    OnEnable();
}

RectTransform& ScrollView::Window() const {
    return window ? *window : GetRectTransform();
}

Rect ScrollView::ContentRect() const {
    const RectTransform& moved = *content;
    const Vector3 place = moved.LocalPosition();
    return {Vector2(place.x, place.y) + moved.GetRect().min, moved.Size()};
}

// With 1000 units of content behind a window of 400, 600 are hidden; a content that begins 150
// before the window is at 0.25. Pulled beyond its ends, it gives values below 0 or above 1.
float ScrollView::Position(Axis axis) const {
    if (!content) return 0;
    const Rect view = Window().GetRect();
    const Rect whole = ContentRect();
    const float hidden = Along(axis, whole.size) - Along(axis, view.size);
    const float before = Along(axis, view.min) - Along(axis, whole.min);
    // A content that fits in is at one end or at the other.
    return hidden > 0 ? before / hidden : before > 0 ? 1 : 0;
}

void ScrollView::SetPosition(Axis axis, float value) {
    if (!content) return;
    LayoutPass::Settle();
    const Rect view = Window().GetRect();
    const Rect whole = ContentRect();
    const float hidden = std::max(0.f, Along(axis, whole.size) - Along(axis, view.size));
    Vector2 place = content->AnchoredPosition();
    // The reverse of Position: for 0.25 with 600 hidden, the content's lower edge must lie 150
    // before the window's, and the place is shifted by what is missing.
    Along(axis, place) += Along(axis, view.min) - value * hidden - Along(axis, whole.min);
    content->SetAnchoredPosition(place);
    Along(axis, velocity) = 0;
    TellChange();
}

void ScrollView::SetPosition(Vector2 value) {
    SetPosition(Axis::Horizontal, value.x);
    SetPosition(Axis::Vertical, value.y);
}

Vector2 ScrollView::WayBack(Vector2 shift) const {
    const Rect view = Window().GetRect();
    const Rect whole = ContentRect();
    Vector2 way;
    for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) {
        if (!Scrolls(axis)) continue;
        // `lower` and `upper` are how far the content's edges lie past the window's same edges.
        // For a window from 0 to 400 and content from 50 to 1050 they are 50 and 650: a gap of 50
        // at the lower end, so the way back is -50. Larger content can't have a gap at both ends.
        const float lower = Along(axis, whole.min) + Along(axis, shift) - Along(axis, view.min);
        const float upper = lower + Along(axis, whole.size) - Along(axis, view.size);
        // Content that fits in holds to the beginning: left and top.
        const bool fitsIn = Along(axis, whole.size) <= Along(axis, view.size);
        if (fitsIn) {
            Along(axis, way) = axis == Axis::Horizontal ? -lower : -upper;
        } else if (lower > 0) {
            Along(axis, way) = -lower;
        } else if (upper < 0) {
            Along(axis, way) = -upper;
        }
    }
    return way;
}

void ScrollView::OnDragPrepared(const PointerEvent&) {
    velocity = {};
}

void ScrollView::OnDragBegan(const PointerEvent& event) {
    const std::optional<Vector2> point = Canvas::PointIn(Window(), event.position);
    if (!content || !point) return;
    isDragged = true;
    grabbedAt = *point;
    grabbedPlace = content->AnchoredPosition();
}

void ScrollView::OnDragged(const PointerEvent& event) {
    const std::optional<Vector2> point = Canvas::PointIn(Window(), event.position);
    if (!isDragged || !content || !point) return;
    Vector2 place = content->AnchoredPosition();
    // Counted from the grab and not from the last event, so the shortening by Stretch doesn't add
    // up while the finger moves.
    for (const Axis axis : {Axis::Horizontal, Axis::Vertical})
        if (Scrolls(axis)) Along(axis, place) = Along(axis, grabbedPlace + *point - grabbedAt);
    const Vector2 back = WayBack(place - content->AnchoredPosition());
    place += back;
    // `place` is at the end by now; this lets it out again by a part of the pull. In a window 200
    // wide, 100 too far leaves about 43.
    if (isElastic) place -= {Stretch(back.x, Window().Width()), Stretch(back.y, Window().Height())};
    content->SetAnchoredPosition(place);
}

void ScrollView::OnDragEnded(const PointerEvent& event) {
    if (!std::exchange(isDragged, false) || !glides) return;
    constexpr float Moment = 0.01f;  // seconds
    const auto now = Canvas::PointIn(Window(), event.position);
    // Two points 0.01 seconds apart are turned into window units, which makes the pointer's
    // velocity one of the content, whatever the canvas's scale.
    const auto before = Canvas::PointIn(Window(), event.position - event.velocity * Moment);
    if (!now || !before) return;
    const Vector2 back = WayBack({});
    // An axis pulled beyond its end gets no speed here; the spring in Glide takes it back.
    for (const Axis axis : {Axis::Horizontal, Axis::Vertical})
        if (Scrolls(axis) && Along(axis, back) == 0) Along(axis, velocity) = Along(axis, *now - *before) / Moment;
}

void ScrollView::OnWheel(Vector2 turns) {
    if (!content) return;
    // A wheel has one direction, which serves whatever can be scrolled.
    const Vector2 shift = isVertical ? Vector2(isHorizontal ? -turns.x : 0, -turns.y) : Vector2(turns.y - turns.x, 0);
    const Vector2 place = content->AnchoredPosition() + shift * wheelStep;
    // Unlike a drag, the wheel stops at the ends even when the view is elastic.
    content->SetAnchoredPosition(place + WayBack(place - content->AnchoredPosition()));
    velocity = {};
}

void ScrollView::OnEnable() {
    if (!content) return;
    toldPosition = Position();
}

void ScrollView::OnDisable() {
    isDragged = false;
    velocity = {};
}

void ScrollView::OnLateFrame() {
    const float seconds = Time::RealDelta();
    if (!content || seconds <= 0) return;
    for (const Axis axis : {Axis::Horizontal, Axis::Vertical})
        if (Scrolls(axis) && !isDragged) Glide(axis, seconds);
    TellChange();
}

void ScrollView::Glide(Axis axis, float seconds) {
    float& speed = Along(axis, velocity);
    const float back = Along(axis, WayBack({}));
    if (speed == 0 && back == 0) return;
    Vector2 place = content->AnchoredPosition();
    float& along = Along(axis, place);
    if (back != 0 && isElastic) {
        const float goal = along + back;
        // `speed` goes in and comes out changed, so a glide that runs over the end carries its
        // momentum into the spring.
        along = SmoothDamp(along, goal, speed, springTime, seconds);
        if (std::abs(goal - along) < 0.1f && std::abs(speed) < SlowestGlide) {
            along = goal;
            speed = 0;
        }
    } else if (back != 0) {
        along += back;
        speed = 0;
    } else {
        // The power makes the slowing independent of the frame rate: at 0.135, a speed of 1000 is
        // about 367 after half a second and 135 after a whole one, in however many steps.
        speed = glides ? speed * std::pow(glideRest, seconds) : 0;
        if (std::abs(speed) < SlowestGlide) speed = 0;
        along += speed * seconds;
        if (!isElastic) along += Along(axis, WayBack(place - content->AnchoredPosition()));
    }
    content->SetAnchoredPosition(place);
}

void ScrollView::TellChange() {
    const Vector2 position = Position();
    if (position.x == toldPosition.x && position.y == toldPosition.y) return;
    // Stored before the handlers run, so one that calls SetPosition with the same position doesn't
    // raise the event again.
    toldPosition = position;
    changed.Invoke(position);
}

}  // namespace Engine
