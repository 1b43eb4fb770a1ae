/*
 * Measures the way from the child's upper left corner to the view's, and moves the content by its
 * vertical part.
 */
#include "kernel/canvas/ScrollRectExtension.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/canvas/layout/Layout.hpp"

Vector2 ScrollRectExtension::SnapToY(ScrollView& scrollView, const Element& child)
{
    const Element& view = scrollView.GetElement();
    Element& content = *scrollView.GetContent();
    // The rectangles read below could be out of date without this.
    Layout::ArrangeNow(view);

    const Rect rect = child.GetRect(), viewRect = view.GetRect();
    const Vector3 corner = view.Owner().ToLocal(child.Owner().ToWorld({rect.position.x, rect.Max().y, 0}));
    // With the view's top at 0 and the child's at -300, the content moves up by 300.
    const Vector2 way{viewRect.position.x - corner.x, viewRect.Max().y - corner.y};
    const Vector2 snapped = content.GetAnchoredPosition() + way;
    content.SetAnchoredPosition({content.GetAnchoredPosition().x, snapped.y});
    return snapped;
}
