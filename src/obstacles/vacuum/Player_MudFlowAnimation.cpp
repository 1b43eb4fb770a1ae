/*
 * Turns the stream of sand into its working pose, or shrinks it away at the end.
 */
#include "obstacles/vacuum/Player_MudFlowAnimation.hpp"
#include "engine/time/Tween.hpp"

DESCRIBE(Player_MudFlowAnimation)
{
    FIELDS(_workRotation, _idleRotation, _workTransitionDuration, _idleTransitionDuration, _graphic);
}

void Player_MudFlowAnimation::Show()
{
    Tween::KillAllOf(Owner());
    Tween::LocalRotation(Owner(), Quaternion::Euler(_workRotation), _workTransitionDuration);
}

void Player_MudFlowAnimation::Hide()
{
    // The object goes only on completion, so the shrinking stays visible.
    Tween::Scale(*_graphic, 0, _idleTransitionDuration).EndWith(*this).OnComplete([this] { Owner().Destroy(); });
}
