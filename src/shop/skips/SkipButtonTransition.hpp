#pragma once
#include "engine/object/Component.hpp"
#include "shop/videos/VideoCountGroupService.hpp"

class GemsButtonController;
class ProcessTimer;
class SkipButtonStateController;
class UIResourceSlot;

/// Decides which skip button a timer shows: the one that skips at once, the one that opens `UISkipTimePopup`, or none.
/// Also keeps the price on the gems button up to date.
class SkipButtonTransition final : public Component {
public:
    DESCRIBED(SkipButtonTransition);
    static constexpr int order = 1;

    void StartTimer();
    // Called by the buttons
    void ShowPopup();
    void Skip();
    void SkipVIP();
    /// `UISkipTimePopup` will show the picture and the count of `slot`.
    void SetResourceSlot(UIResourceSlot* slot) { _resourceSlot = slot; }

protected:
    void OnWake() override;
    void OnEnabled() override { StartTimer(); } ///< the timer may be running already

private:
    void SetButtonState();
    void UpdateButtons();
    void OnUpdateTimer();

    VideoCountGroupService::GroupType _type = VideoCountGroupService::GroupType::SkipTime;
    Ref<ProcessTimer> _timer; ///< none = the one on a parent
    Ref<SceneObject> _originalButton, _transitionButton;
    // Each of these may be missing.
    Ref<SkipButtonStateController> _skipButtonStateController;
    Ref<GemsButtonController> _gemsButtonController;
    Ref<UIResourceSlot> _resourceSlot;
};
