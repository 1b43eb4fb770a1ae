#pragma once
#include "engine/object/Component.hpp"

/// Raises `onShow` some seconds after a call of `Show`, and `onHide` after a call of `Hide`. Meanwhile it can turn the
/// screen black.
class UIExpeditionFade final : public Component {
public:
    DESCRIBED(UIExpeditionFade);
    Event<> onShow, onHide;

    // `delay`: seconds until the event is raised. With `enableFade` the screen turns black during that time, and clears
    // afterwards.
    void Show(float delay, bool enableFade) { FadeAnimation(true, delay, enableFade); }
    void Hide(float delay, bool enableFade) { FadeAnimation(false, delay, enableFade); }

private:
    void FadeAnimation(bool isShow, float delay, bool enableFade);
};
