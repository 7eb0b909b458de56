#pragma once

#include <cstdint>

#include "core/Vrumble.h"
#include "engine/ui/Axis.h"
#include "engine/ui/TextAlignment.h"
#include "engine/ui/UiPart.h"

namespace Vrumble {

/// How a grid is meant to be laid out. Whoever fills `ContentArea` goes by it.
class SimpleGridLayout final : public UiPart {
    DECLARE_TYPE(SimpleGridLayout)
public:
    RectTransform& ContentArea() const { return GetRectTransform(); }
    // A grid leaves the items where they are.
    void AddToContent(RectTransform&) {}
    void SetItemToPosition(RectTransform&, int) {}

    Vector2 spacing;
    TextAlignment corner = TextAlignment::TopLeft;  ///< where it begins
    Axis controlledAxis = Axis::Vertical;           ///< the one with a fixed number of items
    std::uint8_t controlledAxisLength = 2;          ///< that number
};

}  // namespace Vrumble
