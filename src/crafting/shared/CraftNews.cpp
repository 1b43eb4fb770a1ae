#include "crafting/shared/CraftNews.hpp"
#include "engine/time/Tween.hpp"
#include "save/user/UserInput.hpp"

static Routine HideAfterTouch(float delay, std::shared_ptr<std::function<void()>> hide)
{
    while (!UserInput::TouchRunning()) co_await NextFrame{};
    co_await Seconds{delay};
    (*hide)();
}

void CraftNews::HideLater(Component& popup, float delay, bool waitInputToHide, std::function<void()> hide)
{
    if (waitInputToHide)
        popup.StartRoutine(HideAfterTouch(delay, std::make_shared<std::function<void()>>(std::move(hide))));
    else
        Tween::Call(popup, delay, std::move(hide)).Unscaled();
}
