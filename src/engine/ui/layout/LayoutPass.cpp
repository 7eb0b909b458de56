/*
 * Collects the rectangles whose layout is out of date and arranges them together in the frame's
 * layout phase. Changed climbs to the topmost group or fitter concerned and queues only that one;
 * Settle works down from there, first widths, then heights. For each axis Fit runs from the leaves
 * up, because a parent's wish may rest on its children's sizes, and Arrange from the top down,
 * because a group may resize the children that arrange next.
 */
#include "engine/ui/layout/LayoutPass.h"

#include <algorithm>

#include "engine/base/FirstUse.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Frame.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/layout/ContentFitter.h"
#include "engine/ui/layout/LayoutGroup.h"
#include "engine/ui/layout/LayoutItem.h"

namespace Engine {
namespace {

struct LayoutState {
    // Handles rather than pointers, since a rectangle may be gone by the time the frame settles.
    std::vector<Handle<RectTransform>> changed;
    /// What arranging itself changes needs no second round.
    bool isSettling = false;

    LayoutState() {
        Frame::At(Phase::Layout).Subscribe([] { LayoutPass::Settle(); }).KeepForever();
    }
};

LayoutState& Pending() {
    static FirstUse<LayoutState> state;
    return state;
}

bool Arranges(const RectTransform& rect) {
    return rect.parts.layout || rect.parts.fitter;
}

std::vector<RectTransform*> ActiveChildren(const RectTransform& rect) {
    std::vector<RectTransform*> children;
    for (Transform* child : rect.Children())
        if (RectTransform* each = RectTransform::From(child); each && each->Owner().IsActive())
            children.push_back(each);
    return children;
}

void Fit(RectTransform& rect, Axis axis) {
    for (RectTransform* child : ActiveChildren(rect)) Fit(*child, axis);
    if (rect.parts.fitter && rect.parts.fitter->Fits(axis))
        rect.SetSize(axis, LayoutPass::WishOf(rect, axis).preferred);
}

void Arrange(RectTransform& rect, Axis axis) {
    if (rect.parts.layout) rect.parts.layout->Arrange(axis);
    for (RectTransform* child : ActiveChildren(rect)) Arrange(*child, axis);
}

}  // namespace

void LayoutPass::Changed(RectTransform& rect) {
    // Nothing is the case most of the time, and it must cost nothing.
    RectTransform* top = Arranges(rect) ? &rect : nullptr;
    // The climb ends at the first parent with neither layout nor fitter; groups further up are not
    // queued for this change.
    for (RectTransform* above = rect.ParentRect(); above && Arranges(*above); above = above->ParentRect()) top = above;
    if (!top) return;
    LayoutState& pending = Pending();
    if (pending.isSettling) return;
    // One rectangle usually changes many times in a row.
    if (pending.changed.empty() || pending.changed.back() != top) pending.changed.emplace_back(top);
}

// After eight rounds whatever still waits stays queued for the next call, so changes that keep
// causing each other can't hold up the frame for ever.
void LayoutPass::Settle() {
    LayoutState& pending = Pending();
    if (pending.isSettling) return;
    // Whoever hears of a new size may change something else.
    for (int round = 0; round < 8 && !pending.changed.empty(); ++round) {
        std::vector<Handle<RectTransform>> changed = std::exchange(pending.changed, {});
        // Changed only compares with the last entry, so A, B, A arrives here as three; sorting
        // brings equal ids together for unique.
        std::ranges::sort(changed, {}, &Handle<RectTransform>::Id);
        changed.erase(std::ranges::unique(changed, {}, &Handle<RectTransform>::Id).begin(), changed.end());
        for (const Handle<RectTransform> rect : changed)
            if (rect && rect->Owner().IsActive()) Settle(*rect);
    }
}

void LayoutPass::Settle(RectTransform& rect) {
    LayoutState& pending = Pending();
    if (pending.isSettling) return;
    pending.isSettling = true;
    // Heights may depend on widths, as that of a text does which breaks its lines.
    for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) {
        Fit(rect, axis);
        Arrange(rect, axis);
    }
    pending.isSettling = false;
}

LayoutWish LayoutPass::WishOf(const RectTransform& rect, Axis axis) {
    const RectTransform::Parts& parts = rect.parts;
    // The present size is the fallback; a layout group counts before a graphic, and the item has
    // the last word.
    LayoutWish wish = Along(axis, rect.Size());
    if (parts.layout) {
        wish = parts.layout->Wish(axis);
    } else if (parts.graphic) {
        wish = parts.graphic->Wish(axis).value_or(wish);
    }
    return parts.item ? parts.item->Adjust(wish, axis) : wish;
}

std::vector<RectTransform*> LayoutPass::ItemsOf(const RectTransform& rect) {
    std::vector<RectTransform*> items = ActiveChildren(rect);
    std::erase_if(items, [](const RectTransform* item) { return item->parts.item && item->parts.item->IsFree(); });
    return items;
}

}  // namespace Engine
