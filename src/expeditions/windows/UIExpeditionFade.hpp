#pragma once
#include "engine/object/Component.hpp"

/// Raises `onShow` or `onHide` a moment after the map has opened or closed.
class UIExpeditionFade final : public Component {
public:
    DESCRIBED(UIExpeditionFade);
    Event<> onShow, onHide;

    // `delay`: seconds. With `enableFade` the screen turns black in that time, and clears again.
    void Show(float delay, bool enableFade) { FadeAnimation(true, delay, enableFade); }
    void Hide(float delay, bool enableFade) { FadeAnimation(false, delay, enableFade); }

private:
    void FadeAnimation(bool isShow, float delay, bool enableFade);
};
