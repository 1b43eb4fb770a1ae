#pragma once
#include "engine/object/SceneEvent.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"

/// Offers one kind of reward in the world. It shows itself while the kind can be had, and hides while that is in use or
/// cools down, or while the bought variant is in use. What showing and hiding mean, the scene says.
class GameplayReward final : public Component {
public:
    DESCRIBED(GameplayReward);
    static constexpr int order = -100;
    using Data = GameplayRewardsService::GameplayRewardData;

    SceneEvent<> OnHide, OnShow, OnUse, OnStartCooldown;
    Event<> OnGetCooldown, OnGetDuration; ///< just before they are read: the moment to set them

    GameplayRewardType Type() const { return _type; }
    Data* SharedData() const { return _sharedData.Get(); } ///< once it has woken
    // Seconds
    float Cooldown();
    float Duration();
    void SetCooldown(float seconds) { _cooldown = seconds; }
    void SetDuration(float seconds) { _duration = seconds; }

    /// To be called when the player has earned the reward.
    void Use();
    void Activate();
    void Deactivate();
    void ForceDeactivate();                           ///< also when it is hidden already
    void SetEnable(bool value) { _isEnable = value; } ///< false: it does not show itself again

    // Reports: the offer is seen, and it is taken
    void ScreenRewardTrackOffer();
    void UseRewardTrackOffer();

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    bool IsBusy() const;
    void OnCooldownStarted();
    std::string GetAdPlacement() const;

    GameplayRewardType _type = GameplayRewardType::Monowheel;
    GameplayRewardType _iapType = GameplayRewardType::Monowheel; ///< the bought variant; without one the same kind
    std::string _overrideAdPlacement;
    float _cooldown = 0, _duration = 0;

    Ref<Data> _sharedData, _sharedIapData;
    bool _isShowed = true, _isEnable = true;
};
