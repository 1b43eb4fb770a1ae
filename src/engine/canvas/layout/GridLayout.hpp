#pragma once
#include "engine/canvas/layout/Layout.hpp"

/// Places elements of one size in rows, from left to right and from top to bottom.
class GridLayout final : public Layout {
public:
    DESCRIBED(GridLayout);
    enum class Constraint {
        Flexible, ///< as many columns as there is room for
        Columns,
        Rows,
    };
    Constraint GetConstraint() const { return _constraint; }
    int GetConstraintCount() const { return _constraintCount; }
    /// `count`: number of columns or rows.
    void SetConstraint(Constraint constraint, int count);
    Vector2 GetCellSize() const { return _cellSize; }
    void SetCellSize(Vector2 size);
    void SetSpacing(Vector2 spacing);

protected:
    float GetContentLength(Axis axis, const std::vector<Element*>& children) const override;
    void Arrange(Axis axis, const std::vector<Element*>& children) override;

private:
    int CountColumns(int children) const;
    /// The length of `count` columns or rows.
    float GetLength(Axis axis, int count) const;

    Vector2 _cellSize{100, 100}, _spacing;
    Constraint _constraint = Constraint::Flexible;
    int _constraintCount = 1;
};
ENUM_NAMES(GridLayout::Constraint, Flexible, Columns, Rows)
