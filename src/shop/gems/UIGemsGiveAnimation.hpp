#pragma once
#include "ui/UIElement.hpp"

class AudioClip;
class AudioGroup;
class Image;

/// Shows that the player gets gems: a big one pops up, and small ones fly from there to the gem counter.
class UIGemsGiveAnimation final : public UIElement {
public:
    DESCRIBED(UIGemsGiveAnimation);

    /// Calls `giveGemsCallback` once: when the flying gems reach the counter, or earlier if another animation starts.
    void PlayAnimation(int rubyCount, std::function<void()> giveGemsCallback);
    void StopAnimation();

private:
    void PlaySound() const;
    void FlyGems(int count);
    void GiveGemsCallback();

    Ref<Image> _originalIcon; ///< hidden while `_gemIcon` is shown; may be missing
    Ref<Image> _gemIcon;
    Ref<AudioClip> _gemAppearSound; ///< may be missing
    Ref<AudioGroup> MixerGroup;

    Tween _sequence;
    std::function<void()> _giveGemsCallback;
};
