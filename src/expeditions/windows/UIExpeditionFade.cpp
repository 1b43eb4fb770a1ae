/*
 * Raises the event after the delay, either from a plain timer or once the screen is black.
 */
#include "expeditions/windows/UIExpeditionFade.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/UITransition.hpp"

DESCRIBE(UIExpeditionFade) {}

void UIExpeditionFade::FadeAnimation(bool isShow, float delay, bool enableFade)
{
    // The transition does not belong to this component, which may be gone when it calls back.
    const auto tell = [self = Ref(this), isShow] {
        if (self) isShow ? self->onShow() : self->onHide();
    };
    if (!enableFade) {
        Tween::Call(*this, delay, tell).Unscaled();
        return;
    }
    const Ref transition = UIManager::GetModule<UITransition>();
    transition->FadeIn(delay, 0, /*ignoreTimescale*/ false, [=] {
        transition->FadeOut(delay, 0);
        tell();
    });
}
