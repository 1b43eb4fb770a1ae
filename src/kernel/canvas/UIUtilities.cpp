/*
 * Converts positions by way of screen pixels, the space that cameras and elements have in common
 * here.
 */
#include "kernel/canvas/UIUtilities.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/render/Camera.hpp"

Vector2 UIUtilities::WorldToCanvasPoint(const Element& canvas, Vector3 worldPos, const Camera& worldCam)
{
    const Vector3 pixel = worldCam.WorldToScreen(worldPos);
    return canvas.FromScreen({pixel.x, pixel.y}).value_or(Vector2());
}

void UIUtilities::AllignRectToWorldPoint(Element& rectToAlign, Vector3 worldPos, const Camera& worldCam)
{
    const auto& canvas = rectToAlign.Owner().RequireInParent<Canvas>();
    const Vector2 point = WorldToCanvasPoint(canvas.GetElement(), worldPos, worldCam);
    // The point is in the canvas's space, but this sets a position relative to the parent; the two
    // agree when the canvas is the parent.
    rectToAlign.Owner().SetLocalPosition({point.x, point.y, 0});
}

Vector2 UIUtilities::SwitchToRectTransform(const Element& from, const Element& to)
{
    // Seen from `to`, the origin of `from` is the offset still to go. If it can't be computed, the
    // present position is returned.
    return to.GetAnchoredPosition() + to.FromScreen(from.ToScreen({})).value_or(Vector2());
}
