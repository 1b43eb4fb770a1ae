#pragma once

#include "ui/UIElement.hpp"

class ImageCircleRaycast;

struct PanelTutorialModel {
    bool showHandAnimation = false;
    bool showPanel = false;                          ///< dims all but `handTarget`, and blocks all touches outside it
    float timeShowPanel = 0.25f, delayShowPanel = 0; ///< seconds of fading in, and of the pause before
    Ref<Element> handTarget = {};
};

/// The parts of a `PanelTutorialWindow`.
struct PanelTutorialView {
    Ref<Group> _mainCanvasGroup;
    Ref<Element> _mainRect;
    Ref<Group> _handCanvasGroup, _panelCanvasGroup;
    Ref<Element> _cutout; ///< the hole in the dimming panel
    Ref<ImageCircleRaycast> _imageCircleRaycast;
    DESCRIBED(PanelTutorialView);
};

/// Points a hand at one button. The `UIElementLoader` makes the window.
class PanelTutorialWindow final : public UIElement {
public:
    DESCRIBED(PanelTutorialWindow);

    void ShowWindow(const PanelTutorialModel& model);

protected:
    void OnAfterFrame() override;

private:
    void FadeIn(const PanelTutorialModel& model);
    void PointAtTarget() const;

    PanelTutorialView _view;
    Ref<Element> _target;
    Tween _fade;
};
