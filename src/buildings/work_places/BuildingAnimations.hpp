#pragma once
#include "engine/object/Component.hpp"

class Animator;
class UpgradePanel;

/// Shows each level of a place as an animation: a moving copy stands in for its look, and its panel is locked
/// meanwhile. Step 0 is the construction.
class BuildingAnimations final : public Component {
public:
    DESCRIBED(BuildingAnimations);
    struct Level {
        std::string animationKey; ///< a state of the copy's animator
        float animationTime = 0;  ///< real seconds
        DESCRIBED(Level);
    };
    // With the number of the step: one of the first two, then the third.
    Event<int> onUpLevelInstance, onUpLevelNotInstance, onUpLevelAny;

    /// Plays the next step; does nothing after the last one.
    void UpLevelAnimation(bool instant);
    void SetLockUpgradePanel(bool isLock);
    float GetDelay(const Level& level) const;

private:
    void Play(const Level& level);

    bool _useTimeOffset = false; ///< the length of its clip is added to a step's time
    Ref<UpgradePanel> _upgradePanel;
    Ref<SceneObject> _animationsParent, _graphic, _animationObjectTemplate;
    std::vector<Level> _levels;

    int _level = 0;
    Ref<Animator> _animator;
};
