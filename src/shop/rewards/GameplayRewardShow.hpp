#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"

class UIGameplayRewardCooldownTimer;
class UIGameplayRewardInfo;

/// Stands over a `GameplayReward`: the popup with which the player takes it, and the timer of its cooldown. Both are
/// made when they are needed, and end when they close.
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
    SceneEvent<> _onGet;               ///< the player has earned it
    bool _enable = true;

    Ref<UIGameplayRewardInfo> _uiGet;
    Ref<SceneObject> _uiTimer;
};
