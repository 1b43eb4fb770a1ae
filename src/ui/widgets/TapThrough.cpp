#include "ui/widgets/TapThrough.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/controls/PushSound.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "engine/time/Time.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

DESCRIBE(TapThrough) { FIELDS(onTap); }

void TapThrough::OnWake()
{
    // Not told of a second tap by mistake, such as one on the cross of a window that lay here.
    Engine::Get().Shared<TouchRouter>().onTouch.Add(this, [this](Element* target) {
        _began = target ? -INFINITY : Time::Unscaled();
        _start = UserInput::GetRelativeTouchPosition(0);
    });
    User::GetInput().onTapRelease.Add(this, &TapThrough::OnRelease);
}

void TapThrough::OnRelease()
{
    constexpr double longestTap = 0.3; // seconds
    constexpr float reach = 0.15f;     // a finger that taps never lies quite still
    const Vector2 pixel = UserInput::GetTouchPosition(0);
    const auto point = GetElement().FromScreen(pixel);
    if (!IsLive() || !point || !GetElement().Contains(*point) || TouchRouter::IsWorldCovered()) return;
    if (Time::Unscaled() > _began + longestTap || Distance(UserInput::GetRelativeTouchPosition(0), _start) > reach)
        return;
    TouchRouter::NoteClick(pixel);
    PushSound::Play();
    onTap();
}
