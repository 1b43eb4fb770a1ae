#pragma once
#include "ui/UIElement.hpp"

/// After a while, darkens the screen around what the player should look at.
class FocusFadeTutor final : public UIElement {
public:
    DESCRIBED(FocusFadeTutor);
    using UIElement::Show;
    /// `delay`: seconds.
    void Show(float delay);
    void Hide() override;

private:
    Tween _fade;
};
