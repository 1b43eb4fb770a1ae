#pragma once
#include "engine/object/Component.hpp"

class Animator;
class UpgradePanel;

/// Plays an animation when a place is built (step 0), and at each of its levels (from step 1 on). Meanwhile an animated
/// copy is shown in place of the building, and the upgrade panel is locked.
class BuildingAnimations final : public Component {
public:
    DESCRIBED(BuildingAnimations);
    struct Level {
        std::string animationKey; ///< the state that the copy's animator plays
        float animationTime = 0;  ///< unscaled seconds
        DESCRIBED(Level);
    };
    // These events pass the number of the step. An instant step raises `onUpLevelInstance`, an animated one
    // `onUpLevelNotInstance`. After that, both kinds raise `onUpLevelAny`.
    Event<int> onUpLevelInstance, onUpLevelNotInstance, onUpLevelAny;

    /// Plays the next step; does nothing after the last one.
    void UpLevelAnimation(bool instant);
    void SetLockUpgradePanel(bool isLock);
    float GetDelay(const Level& level) const;

private:
    void Play(const Level& level);

    bool _useTimeOffset = false; ///< a step lasts for `animationTime` plus the length of its clip
    Ref<UpgradePanel> _upgradePanel;
    Ref<SceneObject> _animationsParent, _graphic, _animationObjectTemplate;
    std::vector<Level> _levels;

    int _level = 0;
    Ref<Animator> _animator;
};
