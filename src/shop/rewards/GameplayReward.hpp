#pragma once
#include "engine/object/SceneEvent.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"

/// Offers a reward, such as the monowheel, at a place in the world. Raises `OnHide` when the player has taken it, and
/// `OnShow` when he may take it again.
class GameplayReward final : public Component {
public:
    DESCRIBED(GameplayReward);
    static constexpr int order = -100;
    using Data = GameplayRewardsService::GameplayRewardData;

    SceneEvent<> OnHide, OnShow, OnUse, OnStartCooldown;
    /// Raised before `Cooldown()` and `Duration()` answer, so that listeners can set the seconds first.
    Event<> OnGetCooldown, OnGetDuration;

    GameplayRewardType Type() const { return _type; }
    Ref<Data> SharedData() const { return _sharedData; } ///< none before this component wakes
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

    // These report to analytics that the player sees the offer, or takes it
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
    /// The kind under which the same reward is sold for money; `_type` if it is not sold.
    GameplayRewardType _iapType = GameplayRewardType::Monowheel;
    std::string _overrideAdPlacement;
    float _cooldown = 0, _duration = 0;

    Ref<Data> _sharedData, _sharedIapData;
    bool _isShowed = true, _isEnable = true;
};
