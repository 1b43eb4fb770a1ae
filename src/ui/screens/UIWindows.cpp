/*
 * Adds an event to the layer's showing and hiding, and a wait that counts only visible time.
 */
#include "ui/screens/UIWindows.hpp"
#include "engine/time/Time.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(UIWindows) { FIELDS(_onVisible); }

void UIWindows::Show()
{
    UILayer::Show();
    _onVisible(true);
}

void UIWindows::Hide()
{
    UILayer::Hide();
    _onVisible(false);
}

Routine UIWindows::Watch(float seconds)
{
    while (seconds > 0) {
        co_await NextFrame{};
        const Ref windows = UIManager::GetModule<UIWindows>();
        // A missing layer counts as visible, so the wait still ends.
        if (!windows || windows->IsShowed()) seconds -= Time::UnscaledDelta();
    }
}
