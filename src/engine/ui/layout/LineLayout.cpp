/*
 * Places items one after another, with the same code for rows and columns: they follow the axis in
 * line, and the other axis is handled on its own. Wish adds up lengths along the line and takes
 * the largest across it; Arrange deals out spare or lacking room where resizing is on. Both see
 * the items through WishOf, which gives the present size as smallest and preferred where resizing
 * is off, so that nothing there gives way or spreads.
 */
#include "engine/ui/layout/LineLayout.h"

#include <algorithm>

namespace Engine {

DEFINE_TYPE(LineLayout, BASES(LayoutGroup) FIELDS(spacing, isReversed, resizesWidths, resizesHeights))
DEFINE_TYPE(RowLayout, BASES(LineLayout))
DEFINE_TYPE(ColumnLayout, BASES(LineLayout))

void LineLayout::SetSpacing(float value) {
    spacing = value;
    Changed();
}

void LineLayout::SetReversed(bool value) {
    isReversed = value;
    Changed();
}

void LineLayout::SetResizes(bool widths, bool heights) {
    resizesWidths = widths;
    resizesHeights = heights;
    Changed();
}

LayoutWish LineLayout::WishOf(const RectTransform& item, Axis axis) const {
    return Resizes(axis) ? LayoutPass::WishOf(item, axis) : LayoutWish(Along(axis, item.Size()));
}

LayoutWish LineLayout::Wish(Axis axis) const {
    LayoutWish sum;
    int count = 0;
    for (const RectTransform* item : LayoutPass::ItemsOf(GetRectTransform())) {
        const LayoutWish wish = WishOf(*item, axis);
        // The largest share is passed on, not the sum, so a nested group doesn't weigh more for
        // having many children.
        sum.share = std::max(sum.share, wish.share);
        if (axis == line) {
            const float gap = count++ > 0 ? spacing : 0;
            sum.smallest += wish.smallest + gap;
            sum.preferred += wish.preferred + gap;
        } else {
            sum.smallest = std::max(sum.smallest, wish.smallest);
            sum.preferred = std::max(sum.preferred, wish.preferred);
        }
    }
    sum.smallest += GetPadding().Both(axis);
    sum.preferred += GetPadding().Both(axis);
    return sum;
}

void LineLayout::Arrange(Axis axis) {
    std::vector<RectTransform*> items = LayoutPass::ItemsOf(GetRectTransform());
    if (axis == line) {
        ArrangeAlong(std::move(items));
    } else {
        ArrangeAcross(items);
    }
}

void LineLayout::ArrangeAlong(std::vector<RectTransform*> items) {
    // Also keeps size() - 1 below from wrapping round at zero.
    if (items.empty()) return;
    if (isReversed) std::ranges::reverse(items);
    const float gaps = spacing * float(items.size() - 1);
    const float room = Room(line) - gaps;

    std::vector<LayoutWish> wishes;
    LayoutWish sum;
    for (const RectTransform* item : items) {
        const LayoutWish& wish = wishes.emplace_back(WishOf(*item, line));
        sum.smallest += wish.smallest;
        sum.preferred += wish.preferred;
        sum.share += wish.share;
    }
    // Too little room takes from everybody what lies above the smallest size; too much goes to those who ask for it.
    const float spare = room - sum.preferred;
    const float flexible = sum.preferred - sum.smallest;
    // Two items that prefer 100 and 50, with smallest sizes of 40 and 50, in a room of 120: 30 /
    // 60 makes 0.5, and they get 70 and 50. At the cap of 1 all have their smallest size, and the
    // line may run over.
    const float squeeze = spare < 0 && flexible > 0 ? std::min(1.f, -spare / flexible) : 0;
    const bool spreads = spare > 0 && sum.share > 0 && Resizes(line);

    // When the items spread they fill the room, so the alignment has no say.
    float place = Start(line, spreads ? room + gaps : sum.preferred - squeeze * flexible + gaps);
    for (std::size_t i = 0; i < items.size(); ++i) {
        const LayoutWish& wish = wishes[i];
        float length = wish.preferred - squeeze * (wish.preferred - wish.smallest);
        // 100 to spare with shares of 1 and 3 gives 25 and 75.
        if (spreads) length += spare * wish.share / sum.share;
        if (Resizes(line)) items[i]->SetSize(line, length);
        Put(*items[i], line, place);
        place += length + spacing;
    }
}

void LineLayout::ArrangeAcross(const std::vector<RectTransform*>& items) {
    const Axis across = line == Axis::Horizontal ? Axis::Vertical : Axis::Horizontal;
    const float room = Room(across);
    for (RectTransform* item : items) {
        const LayoutWish wish = WishOf(*item, across);
        float length = wish.preferred;
        if (Resizes(across)) {
            // With smallest 20 and preferred 50, a room of 30 gives 30 and a room of 80 gives 50,
            // or 80 if there is a share.
            length = wish.share > 0 ? std::max(room, wish.smallest) : std::clamp(room, wish.smallest, wish.preferred);
            item->SetSize(across, length);
        }
        Put(*item, across, Start(across, length));
    }
}

}  // namespace Engine
