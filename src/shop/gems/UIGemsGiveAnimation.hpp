#pragma once
#include "ui/UIElement.hpp"

class AudioClip;
class AudioGroup;
class Image;

/// A gem pops up, and some fly from it to their counter.
class UIGemsGiveAnimation final : public UIElement {
public:
    DESCRIBED(UIGemsGiveAnimation);

    /// Calls back once: when they arrive, or when the next ones come before that.
    void PlayAnimation(int rubyCount, std::function<void()> giveGemsCallback);
    void StopAnimation();

private:
    void PlaySound() const;
    void FlyGems(int count);
    void GiveGemsCallback();

    Ref<Image> _originalIcon; ///< gives way to the gem; may be missing
    Ref<Image> _gemIcon;
    Ref<AudioClip> _gemAppearSound; ///< may be missing
    Ref<AudioGroup> MixerGroup;

    Tween _sequence;
    std::function<void()> _giveGemsCallback;
};
