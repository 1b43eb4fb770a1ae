#pragma once
#include "engine/time/Tween.hpp"
#include "ui/UIElement.hpp"

/// Animations that the gauges of the vacuum gun share.
struct GaugeParts {
    static constexpr float beat = 0.3f; ///< seconds of a fade, and of half a pulse

    static void SetShown(UIElement& gauge, bool isShown)
    {
        if (gauge.IsShowed() == isShown) return;
        if (isShown)
            gauge.Show();
        else
            gauge.Hide();
    }
    /// Lets the object pulse until its tweens are killed.
    static void Throb(SceneObject& object)
    {
        constexpr float largest = 1.15f;
        Tween::KillAllOf(object);
        Tween::Scale(object, largest, beat).From(1.0f).Ease(InSine).BackAndForth();
    }
};
