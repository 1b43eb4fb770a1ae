#pragma once
#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "shop/videos/VideoCounterButton.hpp"

class Element;
class ProcessTimer;

/// The button that takes time off a timer, for a video or as a VIP, and counts each skip.
class SkipButtonStateController final : public Component, public VideoCounterButton {
public:
    DESCRIBED(SkipButtonStateController);
    enum class Counter_State : int { Video, VIP, Disabled };

    SceneEvent<> OnWatch, OnWatchVIP; ///< for the two skips of the timer

    void InitOrUpdate(GroupType type, ProcessTimer& timer);
    void UpdateState();
    Counter_State GetState() const { return _state; }
    bool IsOnlyVideoWithoutCounter() const { return !HasCounter(); }
    /// Whether one skip covers all that is left: then the faces do not say how much it takes off.
    void SetFullTimeSkip(bool state);

    void WatchVideoAD(); ///< the press

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    Counter_State GetCurrentState() const { return IsVipUse() ? Counter_State::VIP : Counter_State::Video; }
    void CountVideo(bool result);

    std::vector<Ref<SceneObject>> _states;     ///< the faces: video, VIP
    Ref<Element> _skipTextVideo, _skipTextVip; ///< their captions
    Ref<Element> _timeTextVideo, _timeTextVip; ///< and what a skip takes off
    float _captionHeight = 9.8f, _loneCaptionHeight = 2.5f;

    Ref<ProcessTimer> _timer;
    Counter_State _state = Counter_State::Video;
    int _watchedCount = 0; ///< of the group, as shown last
    bool _fullTimeSkip = false;
};
