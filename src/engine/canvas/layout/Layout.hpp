#pragma once
#include "engine/canvas/ElementPart.hpp"
#include "engine/canvas/text/TextStyle.hpp"

/// Units that a layout leaves free inside the edges of its element.
struct Padding {
    DESCRIBED(Padding);
    bool operator==(const Padding&) const = default;
    float left = 0, right = 0, top = 0, bottom = 0;
};

/// Places the children of its element when something has changed, just before the frame is drawn. Leaves out children
/// that are switched off or not `IsInLayout`.
class Layout : public ElementPart {
public:
    DESCRIBED(Layout);
    const Padding& GetPadding() const { return _padding; }
    void SetPadding(const Padding& padding);
    /// The size that the children and the padding needed when they were last arranged.
    Vector2 GetContentSize() const { return _contentSize; }

    void ArrangeSoon();
    /// Arranges the element and all below it inside this call, for code that reads their places in the same frame.
    static void ArrangeNow(const Element& element);

protected:
    void OnEnabled() override { ArrangeSoon(); }
    std::vector<Element*> GetChildren() const;
    virtual float GetContentLength(Axis axis, const std::vector<Element*>& children) const = 0;
    virtual void Arrange(Axis axis, const std::vector<Element*>& children) = 0;

    float GetPaddingBefore(Axis axis) const { return axis == Axis::X ? _padding.left : _padding.top; }
    float GetPaddingAround(Axis axis) const;
    /// The width or height of its element without the padding.
    float GetInnerLength(Axis axis) const;
    /// The share of the free room that lies before the first child: 0, 0.5 or 1.
    float GetAlignment(Axis axis) const { return (axis == Axis::X ? int(_horizontal) : int(_vertical)) * 0.5f; }
    /// `offset`: from the left or upper edge.
    void Put(Element& child, Axis axis, float offset, float length) const;

private:
    class Queue;
    void Arrange();

    Padding _padding;
    HorizontalAlignment _horizontal = HorizontalAlignment::Left;
    VerticalAlignment _vertical = VerticalAlignment::Top;
    bool _fitsWidth = false, _fitsHeight = false; ///< gives the element the size of its content

    bool _isWaiting = false; ///< true from `ArrangeSoon` until the children are arranged
    Vector2 _contentSize;
};
