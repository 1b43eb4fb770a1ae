/*
 * Works out where an element lands on the canvas and links components to the element beside them.
 * Enabling or disabling such a component marks the element's order as changed, while `MarkChanged`
 * passes on a change of values. These calls do nothing without an element, whereas `GetElement`
 * throws.
 */
#include "engine/canvas/ElementPart.hpp"
#include <stdexcept>

DESCRIBE(ElementPart) {}

bool Appearance::IsVisible() const
{
    const Vector3 right = transform.TransformDirection(Vector3::right), up = transform.TransformDirection(Vector3::up);
    // The cross product is 0 when both axes fall on one line, as with a scale of 0 or a picture
    // turned edge-on.
    return alpha > 0 && clip.size.x > 0 && clip.size.y > 0 && right.x * up.y != right.y * up.x;
}

Rect Appearance::Enclose(const Rect& rect) const
{
    const Vector3 center = transform.TransformPoint({rect.Center().x, rect.Center().y, 0});
    const Vector3 right = transform.TransformDirection({rect.size.x, 0, 0});
    const Vector3 up = transform.TransformDirection({0, rect.size.y, 0});
    // The extents of both edges add up: a 100 by 100 square turned by 45 degrees needs 70.7 + 70.7
    // = 141.4 each way.
    const Vector2 size{std::abs(right.x) + std::abs(up.x), std::abs(right.y) + std::abs(up.y)};
    return {Vector2{center.x, center.y} - size * 0.5f, size};
}

Element& ElementPart::GetElement() const
{
    if (Element* element = GetComponent<Element>()) return *element;
    throw std::logic_error("It needs an element beside it");
}

void ElementPart::OnEnabled()
{
    if (Element* element = GetComponent<Element>()) element->MarkOrderChanged();
}

void ElementPart::OnDisabled()
{
    if (Element* element = GetComponent<Element>()) element->MarkOrderChanged();
}

void ElementPart::MarkChanged() const
{
    if (Element* element = GetComponent<Element>()) element->MarkChanged();
}
