#pragma once
#include "engine/math/Vector2.hpp"
#include "engine/math/Vector3.hpp"

class Camera;
class Element;

/// Puts elements of the interface over places in the world and over each other.
class UIUtilities {
public:
    /// Where a place in the world appears on the canvas, in the canvas's own space; zero when that cannot be computed.
    static Vector2 WorldToCanvasPoint(const Element& canvas, Vector3 worldPos, const Camera& worldCam);
    /// Moves an element over a place in the world. The element must be a direct child of its canvas.
    static void AllignRectToWorldPoint(Element& rectToAlign, Vector3 worldPos, const Camera& worldCam);
    /// The anchored position at which `to` would stand over `from`.
    static Vector2 SwitchToRectTransform(const Element& from, const Element& to);
};
