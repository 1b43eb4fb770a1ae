#pragma once
#include "analytics/CustomEventsService.hpp"
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "shop/videos/VideoCounterButton.hpp"

/// The shop's button for gems that cost no money. The first uses need only a press. Each of the next ones needs a
/// video, unless the player is a VIP. When all uses are spent, he has to wait.
class ShopButtonStateController final : public Component, private VideoCounterButton {
public:
    DESCRIBED(ShopButtonStateController);
    enum class State : int { Buy, Free, Video, VIP, Disabled };

    SceneEvent<> OnWatch;             ///< raised when the player has earned the gems
    Event<State, bool> onStateChange; ///< passes the new state, and whether the old one was `Free`

    void UpdateState();
    // Called by the buttons
    void WatchVideoAD();
    void WatchFree();
    // `Screen...` reports that the player sees the offer, `Use...` that he takes it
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

    std::vector<Ref<SceneObject>> _states; ///< an object for each state; only that of the current state is shown
    std::vector<Ref<Text>> _videoCountText;
    std::string _adPlacement;
    bool _useVideo = false; ///< true = offers gems that cost no money, false = only sells gems

    State _state = State::Buy;
};

/// A badge that is shown until the player has taken his first free gems, and again after each wait.
class ShopNotification final : public Component {
public:
    DESCRIBED(ShopNotification);

    void UpdateState();

protected:
    void OnFirstFrame() override;
    void OnFrame() override { UpdateState(); } ///< a use that starts no timer raises no event

private:
    Ref<SceneObject> _notification;
    Ref<VideoCountGroupService::CountGroup> _groupInstance;
};
