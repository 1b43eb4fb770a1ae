/*
 * Works out where an element stands and which canvas draws it, and passes changes on to that
 * canvas and to the parent's layout. Settle finds the parent, the canvas and the anchor; Place
 * then moves the object and, after a change of size, goes on to the children. Setters that move or
 * resize settle the element first if need be. _place keeps the last known position, so its
 * difference from the object's present one shows what others have moved.
 */
#include "engine/canvas/Element.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/layout/Layout.hpp"
#include "engine/render/Camera.hpp"

DESCRIBE(Element)
{
    FIELDS(_anchorMin, _anchorMax, _pivot, _anchoredPosition, _size, _isInLayout, _takesTouches);
    OPERATIONS(SetInLayout, SetTakesTouches);
}

static Vector2 GetLocalPlace(const Element& element)
{
    const Vector3 position = element.Owner().GetLocalPosition();
    return {position.x, position.y};
}

// ---- Place and size

Vector2 Element::GetAnchoredPosition() const
{
    // Others may have moved the object itself.
    return _isSettled ? _anchoredPosition + (GetLocalPlace(*this) - _place) : _anchoredPosition;
}

void Element::SetAnchoredPosition(Vector2 position)
{
    if (!_isSettled) Settle();
    if (position == GetAnchoredPosition()) return;
    _anchoredPosition = position;
    // Resets the shift that GetAnchoredPosition adds. If others moved the object by 5 and the new
    // position is 20, Place would otherwise read 25.
    _place = GetLocalPlace(*this);
    Place();
}

Vector2 Element::GetSize() const
{
    const Vector2 stretch = _anchorMax - _anchorMin;
    // With anchors at 0 and 1, a parent 400 wide and a _size of -20, the width is 400 * 1 - 20 =
    // 380.
    return _parent && stretch != Vector2{} ? _parent->GetSize() * stretch + _size : _size;
}

void Element::SetSize(Vector2 size)
{
    if (!_isSettled) Settle();
    const Vector2 old = GetSize();
    if (size == old) return;
    _size += size - old;
    Place();
}

void Element::SetPivot(Vector2 pivot)
{
    if (!_isSettled) Settle();
    _pivot = pivot;
    Place();
    // Children are measured from this pivot, and Place reaches them only when the size has
    // changed.
    PlaceChildren();
}

void Element::SetAnchors(Vector2 min, Vector2 max)
{
    if (!_isSettled) Settle();
    if (min == _anchorMin && max == _anchorMax) return;
    _anchorMin = min;
    _anchorMax = max;
    Place();
}

Rect Element::GetRect() const
{
    const Vector2 size = GetSize();
    return {-(size * _pivot), size};
}

Rect Element::GetRectInParent() const
{
    const Rect rect = GetRect();
    return {rect.position + GetLocalPlace(*this), rect.size};
}

void Element::SetRectInParent(const Rect& rect)
{
    // Must come first: it settles the element if needed, and the next line reads _anchorPoint
    // before SetAnchoredPosition could do so.
    SetSize(rect.size);
    SetAnchoredPosition(rect.position + rect.size * _pivot - _anchorPoint);
}

/// Finds out where it belongs, with everything below it.
void Element::Settle()
{
    const SceneObject* above = Owner().GetParent();
    // Takes in any shift by others before _place is overwritten, which would lose it.
    _anchoredPosition = GetAnchoredPosition();
    _place = GetLocalPlace(*this);
    _parent = above ? above->GetComponent<Element>() : nullptr;
    // Needs the new _parent, through which Of looks for the outer canvas.
    _canvas = Canvas::Of(*this);
    // Without a parent element there is no rectangle to measure from, so the anchor is chosen to
    // leave the object where it is.
    if (!_parent) _anchorPoint = _place - _anchoredPosition;
    _isSettled = true;
    Place();
    VisitChildren([](Element& child) { child.Settle(); });
}

void Element::Place()
{
    _anchoredPosition = GetAnchoredPosition();
    if (_parent) {
        // For anchors that differ, the pivot picks the point between them: 0 and 1 with the pivot
        // 0.5 give 0.5. In a parent 400 wide with the pivot 0, that is 200.
        const Vector2 anchor = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
        _anchorPoint = _parent->GetSize() * (anchor - _parent->_pivot);
    }
    _place = _anchorPoint + _anchoredPosition;
    Owner().SetLocalPosition({_place.x, _place.y, Owner().GetLocalPosition().z});
    MarkChanged();

    const Vector2 size = GetSize();
    // Children depend on this element's size, not on its place, so a mere move ends here.
    if (size == _settledSize) return;
    _settledSize = size;
    if (Layout* layout = GetComponent<Layout>()) layout->ArrangeSoon();
    MarkContentChanged();
    PlaceChildren();
}

void Element::PlaceChildren()
{
    VisitChildren([](Element& child) {
        if (child._isSettled)
            child.Place();
        else
            child.Settle();
    });
}

template <class Visit> void Element::VisitChildren(const Visit& visit) const
{
    for (const auto& object : Owner().GetChildren())
        if (Element* child = object->GetComponent<Element>()) visit(*child);
}

void Element::OnEnabled()
{
    if (!_isSettled || !_canvas) Settle();
    MarkOrderChanged();
}

void Element::OnMoved()
{
    if (_canvas) _canvas->MarkMoved();
}

void Element::OnPlaceChanged()
{
    // Marks the old canvas and layout before Settle replaces them; the second call below marks the
    // new ones.
    MarkOrderChanged();
    const SceneObject* above = Owner().GetParent();
    if (_isSettled && _canvas && _parent == (above ? above->GetComponent<Element>() : nullptr)) return;
    Settle();
    MarkOrderChanged();
}

// ---- Screen

bool Element::IsOnScreen() const { return _canvas && _canvas->IsOnScreen(); }

Vector2 Element::ToScreen(Vector2 point) const
{
    Vector3 place = Owner().ToWorld({point.x, point.y, 0});
    if (const Camera* camera = Camera::Main(); camera && !IsOnScreen()) place = camera->WorldToScreen(place);
    return {place.x, place.y};
}

std::optional<Vector2> Element::FromScreen(Vector2 pixel) const
{
    if (Owner().GetScale() == Vector3()) return {}; // shrunk to nothing, it has no space of its own
    // On the screen, world positions are pixels, so the ray starts at the pixel, one unit before
    // the object, and runs straight ahead.
    Ray ray{{pixel.x, pixel.y, Owner().GetPosition().z - 1}, Vector3::forward};
    if (!IsOnScreen()) {
        const Camera* camera = Camera::Main();
        if (!camera) return {};
        ray = camera->ScreenToRay(pixel);
    }
    const std::optional<float> distance = Plane::Through(Owner().GetPosition(), Owner().Forward()).Raycast(ray);
    if (!distance) return {};
    const Vector3 point = Owner().ToLocal(ray.At(*distance));
    return Vector2{point.x, point.y};
}

bool Element::IsMetAt(Vector2 point) const
{
    if (_takesTouches && Contains(point)) return true;
    if (_leastTouchSize == 0) return false;
    const Rect rect = GetRect();
    // With a least size of 80, an element of 40 x 100 is met within 80 x 100 around the same
    // centre.
    const Vector2 size{std::max(rect.size.x, _leastTouchSize), std::max(rect.size.y, _leastTouchSize)};
    return Rect{rect.Center() - size * 0.5f, size}.Contains(point);
}

// ---- Layout

void Element::SetInLayout(bool value)
{
    if (std::exchange(_isInLayout, value) != value) MarkContentChanged();
}

float Element::GetNeededLength(Axis axis) const
{
    const Layout* layout = GetComponent<Layout>();
    return GetAlong(axis, layout ? layout->GetContentSize() : GetSize());
}

// ---- Changes

void Element::MarkChanged()
{
    if (_canvas) _canvas->MarkChanged();
}

void Element::MarkContentChanged()
{
    MarkChanged();
    if (Layout* layout = _parent ? _parent->GetComponent<Layout>() : nullptr) layout->ArrangeSoon();
}

void Element::MarkOrderChanged()
{
    if (_canvas) _canvas->MarkOrderChanged();
    MarkContentChanged();
}
