/*
 * Works out rectangles from those of their parents and carries each change down the tree at once.
 * The setters store anchors, pivot or size and call Place, which corrects the position, then the
 * size, then the children if they are affected. Listeners to sizes wait until the outermost Place
 * is done, and layouts are only reported to LayoutPass. GetRect places an object that hasn't been
 * placed yet, so a rectangle can be asked for early.
 */
#include "engine/ui/RectTransform.h"

#include "engine/base/FirstUse.h"
#include "engine/platform/Console.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/layout/LayoutPass.h"

namespace Engine {
namespace {

/// Sizes change from the outside in. Whoever listens hears of it when all are right.
class SizeNotices {
public:
    // Every Place holds one of these, and Place calls itself for children, so only the outermost
    // one brings the depth back to 0 and raises the events.
    SizeNotices() { ++depth; }
    ~SizeNotices() {
        if (--depth > 0) return;
        // The list is emptied first: a listener that resizes something starts a round of its own
        // instead of changing the list in use. The handles let objects destroyed meanwhile be
        // skipped.
        for (const Handle<RectTransform> resized : std::exchange(waiting, {}))
            if (resized) resized->SizeChanged().RaiseGuarded();
    }
    void Add(RectTransform& resized) { waiting.emplace_back(&resized); }

private:
    static inline int depth = 0;
    static inline std::vector<Handle<RectTransform>>& waiting = *FirstUse<std::vector<Handle<RectTransform>>>();
};

}  // namespace

// Before every other component of a batch, so that those find their rectangles in place.
DEFINE_TYPE(RectTransform,
            BASES(Transform) FIELDS(anchorMin, anchorMax, pivot, sizeDelta) PROPERTY("hold", WrittenHold, ReadHold)
                PROPERTY("anchoredPosition", AnchoredPosition, SetAnchoredPosition) CREATION_ORDER(-1'000'000)
                    CALLS(SetAnchorMin, SetAnchorMax, SetPivot, SetSizeDelta, SetWidth, SetHeight, Fill))

RectTransform* RectTransform::Create(std::string name, Transform* parent) {
    SceneObject* object = Lifecycle::MakeObject(std::move(name), &StaticType());
    if (parent) {
        Lifecycle::Enter(*parent, *object);
    } else {
        Lifecycle::Enter(Scenes::ActiveOrNew(), {object});
    }
    return static_cast<RectTransform*>(&object->GetTransform());
}

RectTransform* RectTransform::From(Transform* transform) {
    // Comparing for the exact type is enough because the class is final.
    return transform && &transform->GetType() == &StaticType() ? static_cast<RectTransform*>(transform) : nullptr;
}

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
    anchorMin = min;
    anchorMax = max;
    Place();
}

void RectTransform::SetHold(RectHold value) {
    ReadHold(value);
    Place(true);
}

// Only writes the three points; SetHold places afterwards. `sizeDelta` stays, so a Fill with 100 ×
// 100 reaches 50 beyond the parent on each side until that is set to 0.
void RectTransform::ReadHold(std::optional<RectHold> value) {
    if (!value) return;
    const int place = static_cast<int>(*value);
    pivot = {0.5f, 0.5f};
    if (*value < RectHold::AlongTop) {
        // The first nine holds form a grid of three columns, read from the top, so their order in
        // the enum matters. Right is 5: column 2, row 1, which gives the pivot (1, 0.5).
        pivot = {float(place % 3) / 2, 1 - float(place / 3) / 2};
        anchorMin = anchorMax = pivot;
        return;
    }
    anchorMin = {0, 0};
    anchorMax = {1, 1};
    // Folds the full span onto one side: here the anchors become (0, 1) and (1, 1), with the pivot
    // at (0.5, 1).
    if (*value == RectHold::AlongTop) pivot.y = anchorMin.y = 1;
    if (*value == RectHold::AlongBottom) pivot.y = anchorMax.y = 0;
    if (*value == RectHold::AlongLeft) pivot.x = anchorMax.x = 0;
    if (*value == RectHold::AlongRight) pivot.x = anchorMin.x = 1;
}

void RectTransform::SetPivot(Vector2 value) {
    pivot = value;
    Place(true);
}

Vector2 RectTransform::AnchoredPosition() const {
    const Vector3 position = LocalPosition();
    if (position.x == ownLocalPosition.x && position.y == ownLocalPosition.y) return anchoredPosition;
    return Vector2(position.x, position.y) - anchorPoint;
}

void RectTransform::SetAnchoredPosition(Vector2 value) {
    anchoredPosition = value;
    ownLocalPosition = anchorPoint + value;
    SetLocalPosition({ownLocalPosition.x, ownLocalPosition.y, LocalPosition().z});
}

void RectTransform::SetSizeDelta(Vector2 value) {
    sizeDelta = value;
    Place();
}

void RectTransform::SetOffsets(Vector2 min, Vector2 max) {
    // The size goes first, as the next line reads it. Offsets of (10, 10) and (-10, -10) give a
    // `sizeDelta` of (-20, -20) and, with a central pivot, the position (0, 0).
    SetSizeDelta(max - min);
    SetAnchoredPosition(min + Scale(pivot, sizeDelta));
}

Rect RectTransform::GetRect() const {
    if (!isPlaced) const_cast<RectTransform*>(this)->Place();
    return {-Scale(pivot, size), size};
}

void RectTransform::SetSize(Vector2 value) {
    // Adds only the difference, so the share that comes from the anchors is kept. At 280 wide with
    // a delta of -20, asking for 200 makes the delta -100.
    SetSizeDelta(sizeDelta + value - Size());
}

void RectTransform::SetSize(Axis axis, float value) {
    Vector2 whole = Size();
    Along(axis, whole) = value;
    SetSize(whole);
}

void RectTransform::Fill() {
    SetAnchors(Vector2::Zero(), Vector2::One());
    SetOffsets(Vector2::Zero(), Vector2::Zero());
}

void RectTransform::Place(bool pivotMoved) {
    SizeNotices sizeNotices;
    const RectTransform* above = ParentRect();
    const Rect space = above ? above->GetRect() : Rect();
    const Vector2 span = anchorMax - anchorMin;

    const Vector2 point = space.At(anchorMin + Scale(span, pivot));
    if (point.x != anchorPoint.x || point.y != anchorPoint.y) {
        // Must be read before `anchorPoint` changes, since a local position set by somebody else
        // is measured from the old point. Writing it back moves the object along with its anchors.
        const Vector2 position = AnchoredPosition();
        anchorPoint = point;
        SetAnchoredPosition(position);
    }

    // Has to be set before the children are placed: they ask for this rectangle through GetRect,
    // which would otherwise call Place again without end.
    const bool isFirst = !std::exchange(isPlaced, true);
    const Vector2 oldSize = std::exchange(size, Scale(space.size, span) + sizeDelta);
    const bool isResized = size.x != oldSize.x || size.y != oldSize.y;
    // Children depend on this rectangle in its own space, which a mere change of position leaves
    // as it was. A moved pivot shifts it even at the same size.
    if (!isResized && !isFirst && !pivotMoved) return;
    if (parts.graphic) parts.graphic->RectChanged();
    if (isResized && !isFirst) {
        if (notices) sizeNotices.Add(*this);
        LayoutPass::Changed(*this);
    }
    for (Transform* child : Children())
        if (RectTransform* rect = From(child)) rect->Place();
}

void RectTransform::OnCreate() {
    Place();
}

void RectTransform::OnEnable() {
    if (RectTransform* above = ParentRect()) LayoutPass::Changed(*above);
}

void RectTransform::OnDisable() {
    if (RectTransform* above = ParentRect()) LayoutPass::Changed(*above);
}

void RectTransform::OnMovedToParent() {
    // An object not placed yet is left to OnCreate or to the first GetRect.
    if (isPlaced) Place();
}

void RectTransform::OnParentChanged() {
    if (!notices) return;
    notices->canvas.RaiseGuarded();
    notices->canvasGroup.RaiseGuarded();
}

void RectTransform::OnChildrenChanged() {
    if (!isPlaced) return;
    for (Transform* child : Children())
        if (RectTransform* rect = From(child); rect && !rect->isPlaced) rect->Place();
    LayoutPass::Changed(*this);
}

RectTransform::Notices& RectTransform::GetNotices() {
    // Made on first use, so objects that nobody listens to carry just an empty pointer.
    if (!notices) notices = std::make_unique<Notices>();
    return *notices;
}

Event<>& RectTransform::SizeChanged() {
    return GetNotices().size;
}
Event<>& RectTransform::CanvasChanged() {
    return GetNotices().canvas;
}
Event<>& RectTransform::CanvasGroupChanged() {
    return GetNotices().canvasGroup;
}

void RectTransform::Announce(Event<> Notices::*notice) {
    // Collects all listeners before raising anything, because a listener may change the tree. The
    // walk also passes through transforms without a rectangle, as there may be some with one
    // below.
    std::vector<Handle<RectTransform>> listening;
    const auto collect = [&](const auto& self, Transform& transform) -> void {
        if (RectTransform* rect = From(&transform); rect && rect->notices) listening.emplace_back(rect);
        for (Transform* child : transform.Children()) self(self, *child);
    };
    collect(collect, *this);
    for (const Handle<RectTransform> rect : listening)
        if (rect) ((*rect->notices).*notice).RaiseGuarded();
}

}  // namespace Engine
