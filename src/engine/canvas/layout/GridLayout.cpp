/*
 * Measures a grid and places its cells, one axis at a time. Measuring and placing both ask
 * `CountColumns`, so they agree on the rows and columns. In the flexible case the answer depends
 * on the element's inner width, which must therefore be settled before the y axis is handled.
 */
#include "engine/canvas/layout/GridLayout.hpp"
#include <algorithm>

DESCRIBE(GridLayout) { FIELDS(_cellSize, _spacing, _constraint, _constraintCount); }

void GridLayout::SetConstraint(Constraint constraint, int count)
{
    if (constraint == _constraint && count == _constraintCount) return;
    _constraint = constraint;
    _constraintCount = count;
    ArrangeSoon();
}

void GridLayout::SetCellSize(Vector2 size)
{
    if (size == _cellSize) return;
    _cellSize = size;
    ArrangeSoon();
}

void GridLayout::SetSpacing(Vector2 spacing)
{
    if (spacing == _spacing) return;
    _spacing = spacing;
    ArrangeSoon();
}

// Rounds up: 7 children in rows of 3 need (7 + 2) / 3 = 3 rows.
static int DivideUp(int count, int parts) { return (count + parts - 1) / parts; }

int GridLayout::CountColumns(int children) const
{
    const int count = std::max(_constraintCount, 1);
    if (_constraint == Constraint::Columns) return count;
    if (_constraint == Constraint::Rows) return std::max(1, DivideUp(children, count));
    constexpr float rounding = 0.01f;
    const float step = std::max(_cellSize.x + _spacing.x, 1.f);
    // The last column has no gap after it, hence the added spacing: 320 units with cells of 100
    // and gaps of 10 give 330 / 110 = 3. `rounding` keeps a tiny float error from making that 2.
    return std::max(1, int((GetInnerLength(Axis::X) + _spacing.x + rounding) / step));
}

float GridLayout::GetLength(Axis axis, int count) const
{
    return float(count) * GetAlong(axis, _cellSize) + float(std::max(count - 1, 0)) * GetAlong(axis, _spacing);
}

float GridLayout::GetContentLength(Axis axis, const std::vector<Element*>& children) const
{
    const int count = int(children.size()), columns = CountColumns(count);
    return GetLength(axis, axis == Axis::X ? std::min(columns, count) : DivideUp(count, columns)) +
           GetPaddingAround(axis);
}

void GridLayout::Arrange(Axis axis, const std::vector<Element*>& children)
{
    const int count = int(children.size()), columns = CountColumns(count);
    // The content length includes the padding, so the inner length needs it added back.
    const float free = GetInnerLength(axis) + GetPaddingAround(axis) - GetContentLength(axis, children);
    const float start = GetPaddingBefore(axis) + free * GetAlignment(axis);
    const float cell = GetAlong(axis, _cellSize), step = cell + GetAlong(axis, _spacing);
    for (int i = 0; i < count; ++i)
        Put(*children[i], axis, start + step * float(axis == Axis::X ? i % columns : i / columns), cell);
}
