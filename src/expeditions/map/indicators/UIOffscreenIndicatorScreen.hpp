#pragma once
#include "engine/canvas/Element.hpp"
#include "ui/UIElement.hpp"

class UIOffscreenIndicator;

/// Holds the indicators at the edge of the screen, each of which points at something out of view. The pivot of this
/// element and the anchors of all indicators must be in the lower left corner.
class UIOffscreenIndicatorScreen final : public UIElement {
public:
    DESCRIBED(UIOffscreenIndicatorScreen);

    /// Fades all indicators in or out. They take no touches while they fade out.
    void SetVisible(bool isVisible);
    UIOffscreenIndicator& CreateDefault();
    /// The element along whose edge the indicators are placed.
    const Element& ConstraintRect() const { return *_constraintRect; }

private:
    Ref<Element> _constraintRect;
    Ref<Group> _canvasGroup;
    Ref<SceneObject> _indicatorParent;
    Ref<UIOffscreenIndicator> _indicatorTemplate;
};
