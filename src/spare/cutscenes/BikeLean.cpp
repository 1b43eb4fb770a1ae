/*
 * Measures the angle between a bike's front and its way since the last reset, turns it into a
 * signed lean, and eases the animator's value towards it. One class does so at each physics step,
 * the other measures at intervals and eases every frame.
 */
#include "spare/cutscenes/BikeLean.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/time/Clock.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(BikeSideAnimation) { FIELDS(_animator, _timeReset, _speedLerp, _speedTurn, _maxTurnAngle); }
DESCRIBE(Cutscenes::BikeAnimations) { FIELDS(_enableTurn, _timeReset, _speedLerp, _speedTurn, _maxTurnAngle); }

void BikeLean::ResetTurn(const SceneObject& bike)
{
    _lastPosition = bike.GetPosition();
    _timer = _timeReset;
}

float BikeLean::GetTurnAmount(const SceneObject& bike) const
{
    const Vector3 way = bike.GetPosition() - _lastPosition;
    if (way == Vector3::zero) return 0;
    // With the defaults, 22.5 of 45 degrees gives a share of 0.5 and a turn of 5.
    const float share = InverseLerp(0, _maxTurnAngle, Angle(bike.Forward(), way));
    return _speedTurn * (Cross(bike.Forward(), way).y < 0 ? -share : share);
}

void BikeSideAnimation::OnPhysicsStep()
{
    constexpr float step = Clock::step;
    const float turn = GetTurnAmount(Owner());
    // Reset only after measuring, as the way is zero right after a reset.
    if ((_timer -= step) <= 0) ResetTurn(Owner());
    // The clamp keeps a high speed from overshooting the target.
    _targetTurn += (turn - _targetTurn) * Clamp01(step * _speedLerp);
    _animator->SetFloat("move_side", _targetTurn);
}

void Cutscenes::BikeAnimations::OnFrame()
{
    if (!_enableTurn) return;
    if ((_timer -= Time::Delta()) <= 0) {
        _turnAmount = GetTurnAmount(Owner());
        ResetTurn(Owner());
        _lerpTween.Kill();
        _lerpTween = Tween::Value(*this, 0, 1, _speedLerp, [this](float share) { _lerp = share; }).Ease(Linear);
    }
    _targetTurn += (_turnAmount - _targetTurn) * Clamp01(_lerp);
    _animator->SetFloat("move_side", _targetTurn);
}
