#pragma once
#include "engine/canvas/ElementPart.hpp"
#include "engine/canvas/text/TextStyle.hpp"

/// Units that a layout leaves free inside the edges of its element.
struct Padding {
    DESCRIBED(Padding);
    bool operator==(const Padding&) const = default;
    float left = 0, right = 0, top = 0, bottom = 0;
};

/// Places the elements directly below its own, except those that are switched off or not `IsInLayout`. It does so just
/// before a frame is drawn, and only when something has changed.
class Layout : public ElementPart {
public:
    DESCRIBED(Layout);
    const Padding& GetPadding() const { return _padding; }
    void SetPadding(const Padding& padding);
    /// What the children needed when they were arranged last, with the padding.
    Vector2 GetContentSize() const { return _contentSize; }

    void ArrangeSoon();
    /// For code that reads places in the same frame: arranges this element and all below it right now, and with them
    /// every other layout that is waiting.
    static void ArrangeNow(const Element& element);

protected:
    void OnEnabled() override { ArrangeSoon(); }
    std::vector<Element*> GetChildren() const;
    virtual float GetContentLength(Axis axis, const std::vector<Element*>& children) const = 0;
    virtual void Arrange(Axis axis, const std::vector<Element*>& children) = 0;

    float GetPaddingBefore(Axis axis) const { return axis == Axis::X ? _padding.left : _padding.top; }
    float GetPaddingAround(Axis axis) const;
    /// The length of its element inside the padding.
    float GetInnerLength(Axis axis) const;
    /// How much of the free room lies before the children, as a share.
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

    bool _isWaiting = false; ///< is to be arranged; stays true until that is done
    Vector2 _contentSize;
};
