#pragma once
#include "ui/UIElement.hpp"

class Image;

/// Covers the whole screen, in black or with the game's emblem, while a scene changes or the camera jumps to another
/// place. Without `ignoreTimescale` its animations stand still while the game is paused.
class UITransition final : public UIElement {
public:
    DESCRIBED(UITransition);

    /// Lets the screen turn black.
    void FadeIn(float time = 0.2f, float delay = 0.5f, bool ignoreTimescale = false,
                std::function<void()> onComplete = {});
    /// Makes the screen black at once, then lets the black fade away.
    void FadeOut(float time = 0.2f, float delay = 0.5f, bool ignoreTimescale = false,
                 std::function<void()> onComplete = {});
    void FadeInAndOut(float duration = 0.2f, float delay = 0.4f, bool ignoreTimescale = false);
    /// Stops the fade to or from black. Call this before each new fade, or the old one runs on beside it.
    void KillFadeTween();

    /// Covers the screen with the emblem, then calls `onComplete`.
    void BrandLogoIn(float time = 0.4f, float logoBounceTime = 0.8f, bool ignoreTimescale = false,
                     std::function<void()> onComplete = {});
    void BrandLogoOut(float time = 0.4f, float delay = 0, bool ignoreTimescale = false,
                      std::function<void()> onComplete = {});
    /// `onTransition` is called when the screen is covered.
    void BrandLogoInOut(float time, float logoBounceTime, float delay, bool ignoreTimescale = false,
                        std::function<void()> onTransition = {});

protected:
    void OnWake() override;

private:
    Ref<Image> cameraBlackFade;
    Ref<Element> brandGroup, brandBackground;
    Ref<Image> brandIcon;
};
