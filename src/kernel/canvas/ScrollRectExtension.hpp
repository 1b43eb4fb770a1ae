#pragma once
#include "engine/math/Vector2.hpp"

class Element;
class ScrollView;

class ScrollRectExtension {
public:
    /// Scrolls up or down until the child, anywhere in the content, stands at the top of the view. Returns the anchored
    /// position at which the content would show the child in the view's upper left corner.
    static Vector2 SnapToY(ScrollView& scrollView, const Element& child);
};
