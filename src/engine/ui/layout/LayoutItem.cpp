/*
 * Hangs the item on its rectangle while enabled and reports its changes; LayoutPass then lets
 * Adjust lay the item's numbers over the wish that came from the content.
 */
#include "engine/ui/layout/LayoutItem.h"

namespace Engine {

DEFINE_TYPE(LayoutItem, BASES(UiPart) FIELDS(isFree, smallest, preferred, share))

void LayoutItem::SetFree(bool value) {
    isFree = value;
    Changed();
}
void LayoutItem::SetSmallest(Vector2 size) {
    smallest = size;
    Changed();
}
void LayoutItem::SetPreferred(Vector2 size) {
    preferred = size;
    Changed();
}
void LayoutItem::SetShare(Vector2 value) {
    share = value;
    Changed();
}

LayoutWish LayoutItem::Adjust(LayoutWish wish, Axis axis) const {
    // A preferred size alone fixes the smallest too, so the item won't be squeezed; a smallest
    // size set as well loosens that again.
    if (Along(axis, preferred) >= 0) wish.preferred = wish.smallest = Along(axis, preferred);
    if (Along(axis, smallest) >= 0) wish.smallest = Along(axis, smallest);
    if (Along(axis, share) >= 0) {
        wish.share = Along(axis, share);
        // Who takes what is there needn't keep the size it had.
        if (Along(axis, smallest) < 0 && Along(axis, preferred) < 0) wish.smallest = 0;
    }
    // The smallest size wins: preferred 50 with smallest 80 becomes 80. The clamp in LineLayout
    // relies on this order.
    wish.preferred = std::max(wish.preferred, wish.smallest);
    return wish;
}

void LayoutItem::OnEnable() {
    GetRectTransform().parts.item = this;
    Changed();
}

void LayoutItem::OnDisable() {
    GetRectTransform().parts.item = nullptr;
    Changed();
}

void LayoutItem::Changed() {
    LayoutPass::Changed(GetRectTransform());
}

}  // namespace Engine
