#pragma once
#include "shop/videos/VideoCountGroupService.hpp"
#include "ui/UIElement.hpp"

class GemsButtonController;
class GemsCurrencyConfig;
class Image;
class ProcessTimer;
class SkipButtonStateController;
class Slider;
class Sprite;
class Text;

/// Shows what the player waits for, and lets him shorten the wait. A video takes some time off (a VIP needs no video);
/// gems end the wait. The popup closes when the timer ends.
class UISkipTimePopup final : public UIElement {
public:
    DESCRIBED(UISkipTimePopup);
    enum class ProgressBarColor : int { Green, Blue };

    /// `count`: how many items are being made; -1 hides the number.
    void Init(ProcessTimer& timer, const Ref<Sprite>& icon, ProgressBarColor color, int count);
    using UIElement::Show;
    void Show(VideoCountGroupService::GroupType type);
    void Hide() override;

    // Called by the buttons
    void Skip();
    void SkipVIP();
    void FullSkipGems(int gemsConsumed);

private:
    void StopFollowing();
    void OnUpdateTime(float time, float normalizedTime);
    bool OfferNextSkip() const; ///< reports that another skip is on offer; false if there is none

    Ref<Image> _icon, _sliderBar;
    std::vector<Ref<Sprite>> _progressBarSprites; ///< one for each `ProgressBarColor`
    Ref<GemsCurrencyConfig> _gemsCurrencyConfig;
    Ref<Text> _timeText, _resCountText;
    Ref<Slider> _slider;
    Ref<SceneObject> _resCountPanel;
    Ref<SkipButtonStateController> _skipTimeButton;
    Ref<GemsButtonController> _gemsButton;

    Ref<ProcessTimer> _timer;
};
