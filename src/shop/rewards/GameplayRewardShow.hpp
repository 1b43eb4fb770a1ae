#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"

class UIGameplayRewardInfo;

/// Shows two things over a `GameplayReward`: the popup in which the player takes the reward, and then the time until he
/// can take it again.
class GameplayRewardShow final : public Component {
public:
    DESCRIBED(GameplayRewardShow);

    void OnShow();
    void OnHide();
    void SetEnable(bool value);
    void OnStartCooldown();

private:
    Ref<UIGameplayRewardInfo> _uiGetTemplate;
    Ref<SceneObject> _uiTimerTemplate; ///< holds a `UIGameplayRewardCooldownTimer`
    SceneEvent<> _onGet;               ///< raised when the player has earned the reward
    bool _enable = true;

    Ref<UIGameplayRewardInfo> _uiGet;
    Ref<SceneObject> _uiTimer;
};
