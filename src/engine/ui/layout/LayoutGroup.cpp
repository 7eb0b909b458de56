/*
 * Hangs a group on its rectangle while enabled, reports changes to LayoutPass and does the sums
 * that groups share. Arrange in a group gets a beginning from Start, measured from the left or the
 * top, and hands it to Put, which turns it into an anchored position.
 */
#include "engine/ui/layout/LayoutGroup.h"

namespace Engine {

DEFINE_TYPE(LayoutGroup, BASES(UiPart) FIELDS(padding, alignment))

void LayoutGroup::SetPadding(const Padding& value) {
    padding = value;
    Changed();
}

void LayoutGroup::SetAlignment(TextAlignment value) {
    alignment = value;
    Changed();
}

void LayoutGroup::OnEnable() {
    GetRectTransform().parts.layout = this;
    Changed();
}

void LayoutGroup::OnDisable() {
    GetRectTransform().parts.layout = nullptr;
    Changed();
}

void LayoutGroup::Changed() {
    LayoutPass::Changed(GetRectTransform());
}

float LayoutGroup::Room(Axis axis) const {
    return Along(axis, GetRectTransform().Size()) - padding.Both(axis);
}

float LayoutGroup::Start(Axis axis, float length) const {
    // Read as rows of three: 0, 1 and 2 give none, half or all of the spare room. With 60 to
    // spare, the middle begins 30 past the padding.
    const int place = static_cast<int>(alignment);
    const int third = axis == Axis::Horizontal ? place % 3 : place / 3;
    return padding.Before(axis) + (Room(axis) - length) * float(third) / 2;
}

void LayoutGroup::Put(RectTransform& child, Axis axis, float start) {
    // The anchors go to the upper left corner, which the parent's size leaves alone.
    const float corner = axis == Axis::Horizontal ? 0 : 1;
    Vector2 min = child.AnchorMin();
    Vector2 max = child.AnchorMax();
    if (Along(axis, min) != corner || Along(axis, max) != corner) {
        // Moving the anchors may alter the size, so it is noted first and set again.
        const Vector2 size = child.Size();
        Along(axis, min) = Along(axis, max) = corner;
        child.SetAnchors(min, max);
        child.SetSize(size);
    }
    const Vector2 pivotShift = Scale(child.Pivot(), child.Size());
    Vector2 position = child.AnchoredPosition();
    // y grows upwards, hence the minus: start 10, height 30 and pivot 0.5 give -10 - 30 + 15 =
    // -25.
    Along(axis, position) = axis == Axis::Horizontal ? start + pivotShift.x : -start - child.Height() + pivotShift.y;
    if (position.x != child.AnchoredPosition().x || position.y != child.AnchoredPosition().y)
        child.SetAnchoredPosition(position);
}

}  // namespace Engine
