#pragma once

#include "engine/ui/layout/LayoutGroup.h"

namespace Engine {

/// Places the children one after another.
class LineLayout : public LayoutGroup {
    DECLARE_TYPE(LineLayout)
public:
    float Spacing() const { return spacing; }
    void SetSpacing(float value);
    /// Begins with the last child.
    bool IsReversed() const { return isReversed; }
    void SetReversed(bool value);
    /// Along these axes the children get the size that they would like to have, and a share of the room left over;
    /// across the line all of it when they ask for any. Otherwise they keep their own size.
    void SetResizes(bool widths, bool heights);

    LayoutWish Wish(Axis axis) const override;
    void Arrange(Axis axis) override;

protected:
    explicit LineLayout(Axis line) : line(line) {}

private:
    bool Resizes(Axis axis) const { return axis == Axis::Horizontal ? resizesWidths : resizesHeights; }
    LayoutWish WishOf(const RectTransform& item, Axis axis) const;
    void ArrangeAlong(std::vector<RectTransform*> items);
    void ArrangeAcross(const std::vector<RectTransform*>& items);

    Axis line;
    float spacing = 0;
    bool isReversed = false;
    bool resizesWidths = false;
    bool resizesHeights = false;
};

/// Lays its children out from left to right.
class RowLayout final : public LineLayout {
    DECLARE_TYPE(RowLayout)
public:
    RowLayout() : LineLayout(Axis::Horizontal) {}
};

/// Lays its children out from top to bottom.
class ColumnLayout final : public LineLayout {
    DECLARE_TYPE(ColumnLayout)
public:
    ColumnLayout() : LineLayout(Axis::Vertical) {}
};

}  // namespace Engine
