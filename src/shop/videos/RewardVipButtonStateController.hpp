#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "shop/videos/VideoCounterButton.hpp"

/// The button of any reward that a video group limits: for a video, as a VIP, or for gems. The reward itself is given
/// by whoever hears `OnGet`.
class RewardVipButtonStateController final : public Component, public VideoCounterButton {
public:
    DESCRIBED(RewardVipButtonStateController);
    enum class Counter_State : int { Video, VIP, Gems, Disabled };

    SceneEvent<> OnStartAD, OnEndAD, OnGet;

    Counter_State GetState() const { return _state; }
    bool IsOnlyVideoWithoutCounter() const;
    void UpdateState();

    void WatchVideoAD(); ///< the press
    // For the gems button of the third face
    void UseGemsCount();
    void FireOnGet() { OnGet(); }

protected:
    void OnWake() override;
    void OnEnabled() override { UpdateState(); }
    void OnFrame() override { ShowTimeLeft(); }

private:
    void SetState(Counter_State state);
    void CountVideo(bool result);

    std::vector<Ref<SceneObject>> _states; ///< the faces: video, VIP, gems
    GroupType _group = GroupType::SkipTime;
    std::string _adPlacement;

    Counter_State _state = Counter_State::Video;
};
