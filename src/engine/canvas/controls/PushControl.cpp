/*
 * Animates the press of a control and passes its taps on to `Use`. `OnPress` and `OnRelease` set
 * the target, the routine `GiveWay` moves `_depth` towards it frame by frame, and `Apply` turns
 * the depth into a smaller picture. `_isMoving` keeps a second routine from starting beside the
 * first.
 */
#include "engine/canvas/controls/PushControl.hpp"
#include "engine/canvas/controls/PushSound.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>

static constexpr float pressSeconds = 0.08f;
static constexpr float pressedScale = 0.94f;
static constexpr float litGlow = 0.16f;

DESCRIBE(PushControl) {}

void PushControl::OnPress(const Touch&)
{
    _isPressed = IsInteractive();
    if (_isPressed && !_isMoving) StartRoutine(GiveWay());
}

void PushControl::OnRelease(const Touch&)
{
    _isPressed = false;
    if (_depth > 0 && !_isMoving) StartRoutine(GiveWay());
}

void PushControl::OnClick()
{
    if (!IsInteractive()) return;
    PushSound::Play();
    Use();
}

void PushControl::OnPointed(bool isPointedAt)
{
    const bool isLit = isPointedAt && IsInteractive();
    if (std::exchange(_isLit, isLit) != isLit) MarkChanged();
}

void PushControl::OnDisabled()
{
    // If `_isMoving` stayed set after a routine was cut short, no later press could start a new
    // one.
    _isPressed = _isMoving = _isLit = false;
    _depth = 0;
    Control::OnDisabled();
}

Routine PushControl::GiveWay()
{
    _isMoving = true;
    // `_isPressed` is read anew each frame, so a release halfway turns the movement round. The
    // clamp lets `_depth` reach exactly 0 or 1, which ends the loop.
    while (_depth != float(_isPressed)) {
        co_await NextFrame{};
        const float step = Time::UnscaledDelta() / pressSeconds;
        _depth = std::clamp(_depth + (_isPressed ? step : -step), 0.f, 1.f);
        MarkChanged();
    }
    _isMoving = false;
}

/// Only its picture shrinks: the scale of its object belongs to others.
void PushControl::Apply(Appearance& appearance) const
{
    if (_isLit) appearance.glow = litGlow;
    if (_depth == 0) return;
    const float scale = 1 - (1 - pressedScale) * _depth;
    const Vector2 center = GetElement().GetRect().Center();
    // Keeps the centre in place: at full depth a centre at 100 goes to 94, and the offset of 6
    // brings it back.
    const Vector3 offset{center.x * (1 - scale), center.y * (1 - scale), 0};
    appearance.transform = appearance.transform * Matrix4::Pose(offset, {}, {scale, scale, 1});
}
