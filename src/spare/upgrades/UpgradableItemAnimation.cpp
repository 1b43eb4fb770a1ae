#include "engine/animation/Animator.hpp"

/// Steps through the looks of a thing's levels, one at each call. Nothing saves that: a start calls it again.
class UpgradableItemAnimation final : public Component {
public:
    DESCRIBED(UpgradableItemAnimation);
    struct AnimationLevel {
        std::string animKey; ///< state of the animator; empty or "none" = none
        std::vector<Ref<SceneObject>> disableGO, enableGO;
        DESCRIBED(AnimationLevel);
    };

    void PlayAnimation()
    {
        if (_level >= _levels.size()) return;
        const AnimationLevel& level = _levels[_level++];
        for (const Ref<SceneObject>& object : level.disableGO) object->SetActive(false);
        for (const Ref<SceneObject>& object : level.enableGO) object->SetActive(true);
        if (!level.animKey.empty() && level.animKey != "none") _animator->CrossFade(level.animKey, _timeCross);
    }

private:
    Ref<Animator> _animator;
    float _timeCross = 0.15f; ///< seconds
    std::vector<AnimationLevel> _levels;
    std::size_t _level = 0; ///< the next one
};

DESCRIBE(UpgradableItemAnimation::AnimationLevel) { FIELDS(animKey, disableGO, enableGO); }
DESCRIBE(UpgradableItemAnimation)
{
    FIELDS(_animator, _timeCross, _levels);
    OPERATIONS(PlayAnimation);
}
