#pragma once

#include "engine/ui/RectTransform.h"

namespace Engine {

/// How long something would like to be along one axis, in units of its canvas.
struct LayoutWish {
    float smallest = 0;
    float preferred = 0;
    float share = 0;  ///< of the room that is left over, in proportion to the others' shares

    LayoutWish() = default;
    LayoutWish(float preferred) : smallest(preferred), preferred(preferred) {}
    LayoutWish(float smallest, float preferred, float share) : smallest(smallest), preferred(preferred), share(share) {}
};

/// Keeps layout groups and fitters up to date. They settle once a frame before it is drawn, however much has changed.
class LayoutPass {
public:
    /// An arrangement may depend on something of this object that is different now: its size, its children, its
    /// content.
    static void Changed(RectTransform& rect);
    /// Arranges at once all that waits for it.
    static void Settle();
    /// Arranges this object and all below at once, whether or not anything has changed.
    static void Settle(RectTransform& rect);

    /// What its LayoutItem says, else its content (a text, a picture, a layout group), else the size it has.
    static LayoutWish WishOf(const RectTransform& rect, Axis axis);
    /// The active children that take part.
    static std::vector<RectTransform*> ItemsOf(const RectTransform& rect);
};

}  // namespace Engine
