#pragma once
#include "engine/object/Component.hpp"

/// `Show` raises `onShow` after some seconds, and `Hide` raises `onHide`. The screen can turn black meanwhile.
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
