/*
 * Runs a routine on the popup that waits for a touch if asked to, looking once per frame, then for
 * the delay, and finally calls `hide` once.
 */
#include "crafting/shared/CraftNews.hpp"
#include "save/user/UserInput.hpp"
#include "ui/screens/UIWindows.hpp"

static Routine HideWhenRead(float delay, bool waitInputToHide, std::shared_ptr<std::function<void()>> hide)
{
    while (waitInputToHide && !UserInput::TouchRunning()) co_await NextFrame{};
    co_await UIWindows::Watch(delay);
    (*hide)();
}

void CraftNews::HideLater(Component& popup, float delay, bool waitInputToHide, std::function<void()> hide)
{
    popup.StartRoutine(HideWhenRead(delay, waitInputToHide, std::make_shared<std::function<void()>>(std::move(hide))));
}
