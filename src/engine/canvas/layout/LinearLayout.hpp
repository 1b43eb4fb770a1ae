#pragma once
#include "engine/canvas/layout/Layout.hpp"

enum class ChildSize {
    Keep, ///< the child keeps its own size
    Fit,  ///< the child gets the room that its content needs
    Fill, ///< the child gets all the room there is; children in a row or column share it equally
};
ENUM_NAMES(ChildSize, Keep, Fit, Fill)

/// Places elements one after the other.
class LinearLayout : public Layout {
public:
    DESCRIBED(LinearLayout);
    float GetSpacing() const { return _spacing; }
    void SetSpacing(float spacing);

protected:
    explicit LinearLayout(Axis direction) : _direction(direction) {}
    float GetContentLength(Axis axis, const std::vector<Element*>& children) const override;
    void Arrange(Axis axis, const std::vector<Element*>& children) override;

private:
    ChildSize GetChildSize(Axis axis) const { return axis == Axis::X ? _childWidth : _childHeight; }
    float GetLength(const Element& child, Axis axis) const;

    const Axis _direction;
    float _spacing = 0; ///< units between neighbours
    ChildSize _childWidth = ChildSize::Keep, _childHeight = ChildSize::Keep;
};

/// Places elements from left to right.
class HorizontalLayout final : public LinearLayout {
public:
    DESCRIBED(HorizontalLayout);
    HorizontalLayout() : LinearLayout(Axis::X) {}
};

/// Places elements from top to bottom.
class VerticalLayout final : public LinearLayout {
public:
    DESCRIBED(VerticalLayout);
    VerticalLayout() : LinearLayout(Axis::Y) {}
};
