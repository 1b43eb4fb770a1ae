#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "shop/videos/VideoCounterButton.hpp"

/// A button with which the player gets a reward: for a video, as a VIP or for gems. A `CountGroup` limits how often he
/// can do that. The listeners of `OnGet` give the reward.
class RewardVipButtonStateController final : public Component, public VideoCounterButton {
public:
    DESCRIBED(RewardVipButtonStateController);
    enum class Counter_State : int { Video, VIP, Gems, Disabled };

    SceneEvent<> OnStartAD, OnEndAD, OnGet;

    Counter_State GetState() const { return _state; }
    bool IsOnlyVideoWithoutCounter() const;
    void UpdateState();

    void WatchVideoAD(); ///< called when the player presses the button
    // Called when the player pays with gems
    void UseGemsCount();
    void FireOnGet() { OnGet(); }

protected:
    void OnWake() override;
    void OnEnabled() override { UpdateState(); }
    void OnFrame() override { ShowTimeLeft(); }

private:
    void SetState(Counter_State state);
    void CountVideo(bool result);

    std::vector<Ref<SceneObject>> _states; ///< the looks of the button: for a video, for a VIP, for gems
    GroupType _group = GroupType::SkipTime;
    std::string _adPlacement;

    Counter_State _state = Counter_State::Video;
};
