/*
 * Steps through a list of repair levels, one for each call. A step plays its animator state,
 * switches its objects on and off and then fires its scene event.
 */
#include "obstacles/machines/BikeAnimations.hpp"
#include "engine/animation/Animator.hpp"

DESCRIBE(BikeAnimations::SceneObjectData) { FIELDS(go, onlyNotInstant, delayDestroy); }
DESCRIBE(BikeAnimations::Level) { FIELDS(animationKey, animationInstantKey, enableGoData, disableGoData, onAction); }
DESCRIBE(BikeAnimations)
{
    FIELDS(_animator, _levels);
    OPERATIONS(UpLevelAnimation);
}

void BikeAnimations::UpLevelAnimation(bool instant)
{
    if (_level >= _levels.size()) return;
    // The index moves on before the step runs, so a call made from onAction would play the next
    // step and not this one again.
    const Level& level = _levels[_level++];
    _animator->Play(instant ? level.animationInstantKey : level.animationKey);
    Switch(level.enableGoData, true, instant);
    // Runs second, so an object that stands in both lists ends up switched off.
    Switch(level.disableGoData, false, instant);
    level.onAction();
}

void BikeAnimations::Switch(const std::vector<SceneObjectData>& objects, bool isActive, bool instant)
{
    for (const SceneObjectData& object : objects) {
        if (!object.go || (object.onlyNotInstant && instant)) continue;
        object.go->SetActive(isActive);
        if (object.delayDestroy > 0) object.go->DestroyAfter(object.delayDestroy);
    }
}
