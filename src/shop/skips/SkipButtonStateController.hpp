#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "shop/videos/VideoCounterButton.hpp"

class Element;
class ProcessTimer;

/// The button that shortens a wait. Each skip costs the player a video, unless he is a VIP.
class SkipButtonStateController final : public Component, public VideoCounterButton {
public:
    DESCRIBED(SkipButtonStateController);
    enum class Counter_State : int { Video, VIP, Disabled };

    /// Raised when the button is pressed: `OnWatch` if the skip costs a video, `OnWatchVIP` if the player is a VIP. The
    /// scene binds both to the timer's skip.
    SceneEvent<> OnWatch, OnWatchVIP;

    void InitOrUpdate(GroupType type, ProcessTimer& timer);
    void UpdateState();
    Counter_State GetState() const { return _state; }
    bool IsOnlyVideoWithoutCounter() const { return !HasCounter(); }
    /// `state`: true = one skip ends the timer, so the button does not say how much time a skip takes off.
    void SetFullTimeSkip(bool state);

    void WatchVideoAD(); ///< called when the player presses the button

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    Counter_State GetCurrentState() const { return IsVipUse() ? Counter_State::VIP : Counter_State::Video; }
    void CountVideo(bool result);

    std::vector<Ref<SceneObject>> _states;     ///< the looks of the button: for a video, and for a VIP
    Ref<Element> _skipTextVideo, _skipTextVip; ///< the captions of both looks
    Ref<Element> _timeTextVideo, _timeTextVip; ///< these say how much time a skip takes off
    float _captionHeight = 9.8f, _loneCaptionHeight = 2.5f;

    Ref<ProcessTimer> _timer;
    Counter_State _state = Counter_State::Video;
    int _watchedCount = 0; ///< how many skips had been counted at the last update
    bool _fullTimeSkip = false;
};
