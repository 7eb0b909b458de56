/*
 * Stands items along a slider's fill area at anchors worked out from their values. `PlaceItem`
 * takes an item in and widens the range if needed. As that shifts the places of earlier items too,
 * `ActualizePositions` sets all of them in one pass and should follow the last `PlaceItem`.
 */
#include "ui/framework/bars/PositioningProgressbar.h"

#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(PositioningProgressbar,
            BASES(SliderProgressbar) FIELDS(fillArea, firstItemValueOffset, lastItemValueOffset))

void PositioningProgressbar::PlaceItem(const ValuedItem& valued) {
    valuedItems.push_back(valued);
    valued.item->GetRectTransform().SetParent(fillArea, false);
    const float first = valued.value - firstItemValueOffset;
    const float last = valued.value + lastItemValueOffset;
    if (first < MinValue()) SetMinValue(first);
    // With an offset of 10, an item at 95 moves a high end of 100 to 105.
    if (last > MaxValue()) SetMaxValue(last);
}

void PositioningProgressbar::ActualizePositions() {
    // Items can be destroyed while they are listed, so empty handles go before the loop uses them.
    std::erase_if(valuedItems, [](const ValuedItem& valued) { return !valued.item; });
    for (const ValuedItem& valued : valuedItems) {
        RectTransform& place = valued.item->GetRectTransform();
        const float anchor = GetRelativeAnchor(valued.value);
        // Both anchors get the same x, so the item keeps its width when the area is resized.
        place.SetAnchors({anchor, place.AnchorMin().y}, {anchor, place.AnchorMax().y});
        place.SetAnchoredPosition({0, 0});
    }
}

}  // namespace Vrumble
