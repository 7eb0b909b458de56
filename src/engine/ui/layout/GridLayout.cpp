/*
 * Turns the number of children into columns and rows of equal cells. Wish and Arrange both ask
 * ColumnsFor, so the length asked for and the places given agree as long as the width stays.
 * Without a fixed number of columns the height depends on the width the grid has by then, so
 * widths have to be settled first.
 */
#include "engine/ui/layout/GridLayout.h"

#include <algorithm>
#include <cmath>

namespace Engine {

DEFINE_TYPE(GridLayout, BASES(LayoutGroup) FIELDS(cellSize, spacing, columns))

void GridLayout::SetCellSize(Vector2 value) {
    cellSize = value;
    Changed();
}

void GridLayout::SetSpacing(Vector2 value) {
    spacing = value;
    Changed();
}

void GridLayout::SetColumns(int value) {
    columns = value;
    Changed();
}

int GridLayout::ColumnsFor(int count) const {
    if (columns > 0) return std::min(columns, std::max(count, 1));
    // n cells need only n - 1 gaps, so one gap is added to the room: 320 with cells of 100 and
    // gaps of 10 gives 330 / 110, three columns.
    const float step = cellSize.x + spacing.x;
    // A thousandth keeps rounding from costing a column that fits exactly.
    const float fitting = step > 0 ? std::floor((Room(Axis::Horizontal) + spacing.x + 0.001f) / step) : 1;
    return static_cast<int>(std::clamp(fitting, 1.f, float(std::max(count, 1))));
}

float GridLayout::Length(Axis axis, int cells) const {
    return float(cells) * Along(axis, cellSize) + float(std::max(0, cells - 1)) * Along(axis, spacing);
}

LayoutWish GridLayout::Wish(Axis axis) const {
    const int count = static_cast<int>(LayoutPass::ItemsOf(GetRectTransform()).size());
    if (count == 0) return GetPadding().Both(axis);
    const int across = ColumnsFor(count);
    // Rows are rounded up: 7 items in 3 columns make (7 + 2) / 3 = 3 rows.
    const int cells = axis == Axis::Horizontal ? across : (count + across - 1) / across;
    return Length(axis, cells) + GetPadding().Both(axis);
}

void GridLayout::Arrange(Axis axis) {
    const std::vector<RectTransform*> items = LayoutPass::ItemsOf(GetRectTransform());
    if (items.empty()) return;
    const int count = static_cast<int>(items.size());
    const int across = ColumnsFor(count);
    const int cells = axis == Axis::Horizontal ? across : (count + across - 1) / across;
    const float start = Start(axis, Length(axis, cells));
    for (int i = 0; i < count; ++i) {
        const int cell = axis == Axis::Horizontal ? i % across : i / across;
        items[i]->SetSize(axis, Along(axis, cellSize));
        Put(*items[i], axis, start + float(cell) * (Along(axis, cellSize) + Along(axis, spacing)));
    }
}

}  // namespace Engine
