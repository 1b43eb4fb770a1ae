/*
 * Runs endless tweens on a target and shows its glow. `Play` calls `Kill` first, which puts the
 * old target back, so that a restart does not take a height in mid-bob for the resting place.
 */
#include "resources/pickups/ItemIdleAnimation.hpp"
#include "engine/time/Sequence.hpp"

DESCRIBE(ItemIdleAnimation)
{
    FIELDS(_useRotateAnimation, _rotateEasy, _rotateTime, _useUpAnimation, _upEasy, _downEasy, _upTime, _upY,
           _useGodray, _spawnGoodray, _spawnOrigin, _godRayFx);
}

void ItemIdleAnimation::Play(SceneObject& target)
{
    Kill();
    _target = &target;
    _restingPlace = target.GetLocalPosition();
    if (_useRotateAnimation) Tween::Turn(target, {0, 180, 0}, _rotateTime).Ease(_rotateEasy).Onwards();
    // With an `_upTime` of 0.5, one rise and fall takes 0.5 + 0.5 = 1 second.
    if (_useUpAnimation)
        Sequence(target)
            .Append(Tween::LocalPosition(target, _restingPlace + Vector3::up * _upY, _upTime).Ease(_upEasy))
            .Append(Tween::LocalPosition(target, _restingPlace, _upTime).Ease(_downEasy))
            .BackAndForth();
    if (_useGodray && _godRayFx) ShowGlow();
}

void ItemIdleAnimation::Kill()
{
    if (!_target) return;
    Tween::KillAllOf(*_target);
    // Only the position is restored; the turn reached so far and the glow remain.
    _target->SetLocalPosition(_restingPlace);
    _target = nullptr;
}

void ItemIdleAnimation::ShowGlow()
{
    if (!_spawnGoodray) return _godRayFx->SetActive(true);
    _spawnOrigin->SetActive(true);
    // The copy is kept, so later calls only switch its origin on.
    if (_rayFxInstance) return;
    _rayFxInstance = &_godRayFx->Copy(_spawnOrigin.Get());
    _rayFxInstance->SetLocalPosition({});
    _rayFxInstance->SetLocalRotation({});
}
