#pragma once

#include "engine/ui/layout/LayoutGroup.h"

namespace Engine {

/// Places the children in cells of one size, row by row from the top, and gives them that size.
class GridLayout final : public LayoutGroup {
    DECLARE_TYPE(GridLayout)
public:
    Vector2 CellSize() const { return cellSize; }
    void SetCellSize(Vector2 value);
    Vector2 Spacing() const { return spacing; }
    void SetSpacing(Vector2 value);
    /// 0 stands for as many as there is room for.
    int Columns() const { return columns; }
    void SetColumns(int value);

    LayoutWish Wish(Axis axis) const override;
    void Arrange(Axis axis) override;

private:
    int ColumnsFor(int count) const;
    float Length(Axis axis, int cells) const;

    Vector2 cellSize{100, 100};
    Vector2 spacing;
    int columns = 0;
};

}  // namespace Engine
