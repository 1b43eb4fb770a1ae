/*
 * The element's present rectangle is turned into shares of its parent's size, which become its
 * anchors.
 */
#include "spare/player/looks/ExtensionRectTransform.hpp"
#include "engine/canvas/Element.hpp"

void ExtensionRectTransform::SetAnchorsToCorners(Element& element)
{
    if (!element.GetParent()) return;
    const Rect own = element.GetRectInParent(), around = element.GetParent()->GetRect();
    if (around.size.x == 0 || around.size.y == 0) return;
    const auto shareOf = [&](Vector2 length) {
        const auto rounded = [](float share) { return float(std::nearbyint(double(share) * 1e4) / 1e4); };
        return Vector2{rounded(length.x / around.size.x), rounded(length.y / around.size.y)};
    };
    // In a parent 200 wide, an element that starts at 50 and is 100 wide gets the anchors 0.25 and
    // 0.75.
    const Vector2 min = shareOf(own.position - around.position);
    element.SetAnchors(min, min + shareOf(own.size));
    // Set again last, because new and rounded anchors could move the element.
    element.SetRectInParent(own);
}
