#pragma once
#include "engine/object/Component.hpp"
#include "shop/videos/VideoCountGroupService.hpp"

class GemsButtonController;
class ProcessTimer;
class SkipButtonStateController;
class UIResourceSlot;

/// Decides which skip button a timer shows: the plain one, the one that opens the window of skips, or none. It also
/// keeps the price of a gems button beside them up to date.
class SkipButtonTransition final : public Component {
public:
    DESCRIBED(SkipButtonTransition);
    static constexpr int order = 1;

    void StartTimer();
    // The presses
    void ShowPopup();
    void Skip();
    void SkipVIP();
    /// The tile whose picture and count the window shows.
    void SetResourceSlot(UIResourceSlot* slot) { _resourceSlot = slot; }

protected:
    void OnWake() override;
    void OnEnabled() override { StartTimer(); } ///< a timer may have been started before it woke

private:
    void SetButtonState();
    void UpdateButtons();
    void OnUpdateTimer();

    VideoCountGroupService::GroupType _type = VideoCountGroupService::GroupType::SkipTime;
    Ref<ProcessTimer> _timer; ///< none = the one above it
    Ref<SceneObject> _originalButton, _transitionButton;
    // Each of these may be missing.
    Ref<SkipButtonStateController> _skipButtonStateController;
    Ref<GemsButtonController> _gemsButtonController;
    Ref<UIResourceSlot> _resourceSlot;
};
