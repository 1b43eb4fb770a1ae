#pragma once
#include "engine/canvas/Element.hpp"
#include "ui/UIElement.hpp"

class UIOffscreenIndicator;

/// Holds the indicators at the edge of the screen. Its parts have their pivots and anchors in the lower left corner of
/// the screen.
class UIOffscreenIndicatorScreen final : public UIElement {
public:
    DESCRIBED(UIOffscreenIndicatorScreen);

    /// Fades them all. They take no touches from the moment they begin to go.
    void SetVisible(bool isVisible);
    UIOffscreenIndicator& CreateDefault();
    /// The element on whose edge they stand.
    const Element& ConstraintRect() const { return *_constraintRect; }

private:
    Ref<Element> _constraintRect;
    Ref<Group> _canvasGroup;
    Ref<SceneObject> _indicatorParent;
    Ref<UIOffscreenIndicator> _indicatorTemplate;
};
