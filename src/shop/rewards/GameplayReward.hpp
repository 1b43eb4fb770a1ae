#pragma once
#include "engine/object/SceneEvent.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"

/// Offers one kind of reward in the world. `OnHide` tells the scene to hide the offer while the reward is in use or
/// cools down, `OnShow` to show it again.
class GameplayReward final : public Component {
public:
    DESCRIBED(GameplayReward);
    static constexpr int order = -100;
    using Data = GameplayRewardsService::GameplayRewardData;

    SceneEvent<> OnHide, OnShow, OnUse, OnStartCooldown;
    /// Raised by `Cooldown()` and `Duration()` before they answer: listeners may set the seconds.
    Event<> OnGetCooldown, OnGetDuration;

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
    void ForceDeactivate(); ///< hides the offer, and raises `OnHide` even if it is hidden already
    void SetEnable(bool value) { _isEnable = value; } ///< false: once hidden, the offer stays hidden

    // `Screen...` reports that the player sees the offer, `Use...` that he takes it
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
    /// The variant of the reward that is sold for money; the same as `_type` if there is none.
    GameplayRewardType _iapType = GameplayRewardType::Monowheel;
    std::string _overrideAdPlacement;
    float _cooldown = 0, _duration = 0;

    Ref<Data> _sharedData, _sharedIapData;
    bool _isShowed = true, _isEnable = true;
};
