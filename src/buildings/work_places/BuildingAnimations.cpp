/*
 * Steps through a list of level animations, one for each call, and tells listeners the number of
 * the step. An animated step shows a temporary copy of the template instead of the graphic and
 * locks the upgrade panel until an unscaled delay has passed. An instant step only raises the
 * events.
 */
#include "buildings/work_places/BuildingAnimations.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/time/Tween.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(BuildingAnimations)
{
    FIELDS(_useTimeOffset, _upgradePanel, _animationsParent, _graphic, _animationObjectTemplate, _levels);
    OPERATIONS(UpLevelAnimation, SetLockUpgradePanel);
}
DESCRIBE(BuildingAnimations::Level) { FIELDS(animationKey, animationTime); }

void BuildingAnimations::UpLevelAnimation(bool instant)
{
    if (_level >= int(_levels.size())) return;
    if (!instant) Play(_levels[std::size_t(_level)]);
    (instant ? onUpLevelInstance : onUpLevelNotInstance)(_level);
    // Listeners get the old number, but `_level` has already moved on when they run.
    onUpLevelAny(_level++);
}

void BuildingAnimations::Play(const Level& level)
{
    const Ref<SceneObject> copy = &_animationObjectTemplate->Copy(_animationsParent.Get());
    _animator = copy->GetComponentInChildren<Animator>(SceneObject::Search::All);
    _animator->Play(level.animationKey);
    // Enters the state without advancing it, so that `GetDelay` below can read the length of this
    // clip.
    _animator->Update(0);
    _graphic->SetActive(false);
    SetLockUpgradePanel(true);
    Tween::Call(*this, GetDelay(level), [this, copy] {
        if (copy) copy->Destroy();
        _graphic->SetActive(true);
        SetLockUpgradePanel(false);
    }).Unscaled();
}

void BuildingAnimations::SetLockUpgradePanel(bool isLock) { _upgradePanel->SetLockActivate(isLock); }

float BuildingAnimations::GetDelay(const Level& level) const
{
    return level.animationTime + (_useTimeOffset ? _animator->GetCurrentState().length : 0);
}
