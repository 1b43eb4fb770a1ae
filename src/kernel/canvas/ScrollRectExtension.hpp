#pragma once
#include "engine/math/Vector2.hpp"

class Element;
class ScrollView;

class ScrollRectExtension {
public:
    /// Scrolls up or down until the child stands at the top of the view. The child may lie at any depth in the content.
    /// Returns the content's anchored position for a child in the upper left corner of the view.
    static Vector2 SnapToY(ScrollView& scrollView, const Element& child);
};
