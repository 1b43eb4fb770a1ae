#pragma once
#include "shop/rewards/GameplayRewardsService.hpp"
#include "ui/UIElement.hpp"

class Slider;
class Text;

/// Shows as a bar and as text how long the cooldown of a reward still lasts. Stands below the object of the
/// `GameplayReward`.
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
