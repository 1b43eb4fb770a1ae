#pragma once
#include "shop/rewards/GameplayRewardsService.hpp"
#include "ui/UIElement.hpp"

class Slider;
class Text;

/// A draining bar, and the time until the `GameplayReward` above it is back.
class UIGameplayRewardCooldownTimer final : public UIElement {
public:
    DESCRIBED(UIGameplayRewardCooldownTimer);

    void ShowCooldownTimer();
    /// "1d 1h", "1h:0m:5s", "2m"; never "0s"
    static std::string FormatCooldown(float seconds);

private:
    void OnTick();
    void OnComplete();

    Ref<Text> _timerText;
    Ref<Slider> _timerSlider;
    Ref<GameplayRewardsService::GameplayRewardData> _rewardData;
};
