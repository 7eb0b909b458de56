#pragma once

#include <vector>

#include "ui/framework/bars/SliderProgressbar.h"
#include "ui/framework/lists/ItemView.h"

namespace Vrumble {

/// Has things standing along the bar at values of their own, such as the rewards of a timeline.
class PositioningProgressbar final : public SliderProgressbar {
    DECLARE_TYPE(PositioningProgressbar)
public:
    struct ValuedItem {
        Handle<ItemView<>> item;
        float value = 0;

        friend bool operator<(const ValuedItem& a, const ValuedItem& b) { return a.value < b.value; }
    };

    /// The bar grows where the value is beyond its ends. The item goes to its place with `ActualizePositions`.
    void PlaceItem(const ValuedItem& valued);
    void PlaceItem(ItemView<>* item, float value) { PlaceItem({item, value}); }
    void ActualizePositions();
    /// The part of the bar's length at which a value stands.
    float GetRelativeAnchor(float value) const { return value / (MaxValue() - MinValue()); }

private:
    Handle<RectTransform> fillArea;
    // What is kept free, at least, before the first item and behind the last one.
    float firstItemValueOffset = 0;
    float lastItemValueOffset = 0;

    std::vector<ValuedItem> valuedItems;
};

}  // namespace Vrumble
