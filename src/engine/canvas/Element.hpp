#pragma once
#include "engine/canvas/layout/Axis.hpp"
#include "engine/math/Rect.hpp"
#include "engine/object/Component.hpp"
#include <optional>

class Canvas;
class DrawList;

/// Rectangle of the interface. Lengths are units of its canvas, x to the right, y up. The object stands at the
/// element's pivot, about which the element turns and grows. Each object between a canvas and an element needs an
/// `Element`, too.
class Element : public Component {
public:
    DESCRIBED(Element);

    /// The pivot's place, measured from the element's anchor, which is a point in the parent's rectangle. If the
    /// element has two different anchors, the place is measured from a point between them: see `SetAnchors`.
    Vector2 GetAnchoredPosition() const;
    void SetAnchoredPosition(Vector2 position);
    Vector2 GetSize() const;
    void SetSize(Vector2 size);
    /// As a share of the element's size: { 0, 0 } is its lower left corner.
    Vector2 GetPivot() const { return _pivot; }
    void SetPivot(Vector2 pivot);
    /// Two points in the parent's rectangle, as shares of its size. If both are the same, the element keeps its size
    /// when the parent grows. If not, the element grows as the points move apart.
    void SetAnchors(Vector2 min, Vector2 max);
    /// The element's rectangle, measured from its own pivot.
    Rect GetRect() const;
    /// The element's rectangle, measured from the parent's pivot. Setting it keeps the anchors.
    Rect GetRectInParent() const;
    void SetRectInParent(const Rect& rect);

    /// The element of the parent object; none when that has no element.
    Ref<Element> GetParent() const { return _parent; }
    /// The canvas that draws this element.
    Ref<Canvas> GetCanvas() const { return _canvas; }

    /// Turns a point, measured from the element's pivot, into the pixel that shows it.
    Vector2 ToScreen(Vector2 point) const;
    /// The reverse of `ToScreen`. Returns none when the pixel shows no point of the element's plane.
    std::optional<Vector2> FromScreen(Vector2 pixel) const;

    /// True: touches stop at this element. False: they go through to what lies behind.
    void SetTakesTouches(bool value) { _takesTouches = value; }
    /// Whether this point, measured from the pivot, lies on the element.
    bool Contains(Vector2 point) const { return GetRect().Contains(point) && IsHit(point); }
    /// An element smaller than `size` also gets touches just beside it; 0 = only touches inside.
    void SetLeastTouchSize(float size) { _leastTouchSize = size; }

    /// Whether the `Layout` of the parent object places this element, or leaves it out.
    bool IsInLayout() const { return _isInLayout; }
    void SetInLayout(bool value);
    /// The width or height that the element needs to show its whole content.
    virtual float GetNeededLength(Axis axis) const;

    /// Adds what the element shows to the list.
    virtual void Draw(DrawList&) const {}
    /// Call this when the element has to be drawn anew.
    void MarkChanged();
    /// Call this when the element needs more or less room.
    void MarkContentChanged();

protected:
    void OnEnabled() override;
    void OnDisabled() override { MarkOrderChanged(); }
    void OnMoved() override;
    void OnPlaceChanged() override;

    /// Override this when only a part of the rectangle takes touches. Only called for points in the rectangle.
    virtual bool IsHit(Vector2) const { return true; }

    bool _takesTouches = false;

private:
    friend class Canvas;
    friend class ElementPart;

    void Settle();
    void Place();
    void PlaceChildren();
    void MarkOrderChanged();
    bool IsOnScreen() const;
    bool IsMetAt(Vector2 point) const;
    template <class Visit> void VisitChildren(const Visit& visit) const;

    Vector2 _anchorMin{0.5f, 0.5f}, _anchorMax{0.5f, 0.5f}, _pivot{0.5f, 0.5f};
    Vector2 _anchoredPosition;
    Vector2 _size; ///< the element's size or, if the anchors differ, how much larger it is than the space between them
    bool _isInLayout = true;
    float _leastTouchSize = 0;

    // The element's place; only valid while `_isSettled`
    bool _isSettled = false;
    Ref<Element> _parent;
    Ref<Canvas> _canvas;
    Vector2 _anchorPoint, _place; ///< both are measured from the parent's pivot
    Vector2 _settledSize;
};
