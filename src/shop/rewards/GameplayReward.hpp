#pragma once
#include "engine/object/SceneEvent.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"

/// Offers one kind of reward in the world. The offer is shown while the player can take it, and hidden while the reward
/// is in use or cools down, or while the bought variant is in use. `OnShow` and `OnHide` let the scene do the showing
/// and hiding.
class GameplayReward final : public Component {
public:
    DESCRIBED(GameplayReward);
    static constexpr int order = -100;
    using Data = GameplayRewardsService::GameplayRewardData;

    SceneEvent<> OnHide, OnShow, OnUse, OnStartCooldown;
    Event<> OnGetCooldown, OnGetDuration; ///< raised just before the value is read, so that listeners can set it

    GameplayRewardType Type() const { return _type; }
    Data* SharedData() const { return _sharedData.Get(); } ///< none before this component wakes
    // Seconds
    float Cooldown();
    float Duration();
    void SetCooldown(float seconds) { _cooldown = seconds; }
    void SetDuration(float seconds) { _duration = seconds; }

    /// To be called when the player has earned the reward.
    void Use();
    void Activate();
    void Deactivate();
    void ForceDeactivate();                           ///< calls `OnHide` even when the offer is hidden already
    void SetEnable(bool value) { _isEnable = value; } ///< false: the offer is not shown again

    // Report that the player has seen the offer, or has taken it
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
    GameplayRewardType _iapType = GameplayRewardType::Monowheel; ///< the bought variant; `_type` if there is none
    std::string _overrideAdPlacement;
    float _cooldown = 0, _duration = 0;

    Ref<Data> _sharedData, _sharedIapData;
    bool _isShowed = true, _isEnable = true;
};
