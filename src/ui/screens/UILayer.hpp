#pragma once
#include "ui/UIElement.hpp"

/// A part of the screen that fades out when hidden, while its object stays switched on.
class UILayer : public UIElement {
public:
    DESCRIBED(UILayer);
    bool IsShowed() const override { return _isShown; }
    void Show() override;
    void Hide() override;

private:
    bool _isShown = true;
    Tween _fade;
};
