#pragma once
#include "engine/canvas/layout/Axis.hpp"
#include "engine/math/Rect.hpp"
#include "engine/object/Component.hpp"
#include <optional>

class Canvas;
class DrawList;

/// Rectangle of the interface. Lengths are units of its canvas, x to the right, y up. The object stands at the
/// element's pivot, about which the element turns and grows. All objects between a canvas and an element need an
/// `Element`, too.
class Element : public Component {
public:
    DESCRIBED(Element);

    /// Where the pivot stands, counted from the anchor.
    Vector2 GetAnchoredPosition() const;
    void SetAnchoredPosition(Vector2 position);
    Vector2 GetSize() const;
    void SetSize(Vector2 size);
    /// As a share of the element's size: { 0, 0 } is its lower left corner.
    Vector2 GetPivot() const { return _pivot; }
    void SetPivot(Vector2 pivot);
    /// Two points, as shares of the parent's size. Where they differ, the element is stretched between them: when the
    /// distance between the points grows, the element grows by as much.
    void SetAnchors(Vector2 min, Vector2 max);
    /// Its rectangle in its own space, where the pivot is zero.
    Rect GetRect() const;
    /// Its rectangle in the space of the element above. Setting it leaves the anchors as they are.
    Rect GetRectInParent() const;
    void SetRectInParent(const Rect& rect);

    /// The element above it; none for the topmost.
    Element* GetParent() const { return _parent.Get(); }
    /// The canvas in whose list it is drawn.
    Canvas* GetCanvas() const { return _canvas.Get(); }

    /// The pixel on the screen that shows this point of its own space.
    Vector2 ToScreen(Vector2 point) const;
    /// The point that this pixel shows; none when the element stands in the world and the view misses its plane.
    std::optional<Vector2> FromScreen(Vector2 pixel) const;

    /// Stops touches here; otherwise they go through to what lies behind.
    void SetTakesTouches(bool value) { _takesTouches = value; }
    /// Whether a touch at this point of its own space meets it.
    bool Contains(Vector2 point) const { return GetRect().Contains(point) && IsHit(point); }
    /// An element smaller than this also gets the touches just beside it; 0 = only those inside.
    void SetLeastTouchSize(float size) { _leastTouchSize = size; }

    /// Whether a layout places this element. Otherwise the layout leaves it out.
    bool IsInLayout() const { return _isInLayout; }
    void SetInLayout(bool value);
    /// The length that the element needs to show its whole content.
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

    /// Override for another shape than the whole rectangle; the point always lies in the rectangle.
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
    Vector2 _size; ///< where the anchors differ: only what is added to the distance between them
    bool _isInLayout = true;
    float _leastTouchSize = 0;

    // Where it stands; only valid while `_isSettled`
    bool _isSettled = false;
    Ref<Element> _parent;
    Ref<Canvas> _canvas;
    Vector2 _anchorPoint, _place; ///< from the parent's pivot
    Vector2 _settledSize;
};
