#pragma once
#include "analytics/CustomEventsService.hpp"
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "shop/videos/VideoCounterButton.hpp"

/// The shop's free gems: for nothing, for a video or as a VIP, and then a wait.
class ShopButtonStateController final : public Component, private VideoCounterButton {
public:
    DESCRIBED(ShopButtonStateController);
    enum class State : int { Buy, Free, Video, VIP, Disabled };

    SceneEvent<> OnWatch;             ///< the player has earned them
    Event<State, bool> onStateChange; ///< with whether it was `Free` before

    void UpdateState();
    // The presses
    void WatchVideoAD();
    void WatchFree();
    // Reports: the offer is seen, and it is taken
    void ScreenRewardTrackOffer();
    void UseRewardTrackOffer();

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnFrame() override { ShowTimeLeft(); }
    void OnDisabled() override;

private:
    std::array<Event<>*, 3> GetChanges() const;
    State FindState() const;
    void SetState(State state);
    void CountVideo(bool result);

    std::vector<Ref<SceneObject>> _states; ///< a face for each state
    std::vector<Ref<Text>> _videoCountText;
    std::string _adPlacement;
    bool _useVideo = false; ///< otherwise it only offers buying

    State _state = State::Buy;
};

/// A badge that shows while free gems wait in the shop.
class ShopNotification final : public Component {
public:
    DESCRIBED(ShopNotification);

    void UpdateState();

protected:
    void OnFirstFrame() override;

private:
    Ref<SceneObject> _notification;
    Ref<VideoCountGroupService::CountGroup> _groupInstance;
};
