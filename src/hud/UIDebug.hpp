/*
 * Declares a UI element that merely holds a reference to `Console`.
 */
#pragma once
#include "ui/UIElement.hpp"

/// The developer's panel.
class UIDebug final : public UIElement {
public:
    DESCRIBED(UIDebug);
    Ref<SceneObject> Console;
};
