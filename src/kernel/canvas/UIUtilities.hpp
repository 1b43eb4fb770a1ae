#pragma once
#include "engine/math/Vector2.hpp"
#include "engine/math/Vector3.hpp"

class Camera;
class Element;

/// Puts elements of the interface over places in the world and over each other.
class UIUtilities {
public:
    /// Where the element shows a place in the world, in the element's own space; zero when it does not.
    static Vector2 WorldToCanvasPoint(const Element& canvas, Vector3 worldPos, const Camera& worldCam);
    /// For elements directly below their canvas.
    static void AllignRectToWorldPoint(Element& rectToAlign, Vector3 worldPos, const Camera& worldCam);
    /// The anchored position at which `to` would stand over `from`.
    static Vector2 SwitchToRectTransform(const Element& from, const Element& to);
};
