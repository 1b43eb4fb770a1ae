#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class Animator;
class PlayIdleAnimations;
class SmartActionObject;
class UpgradePanel;
class VillagerState;

/// Rubble on top of the villager who stands below it in the scene. Paying its panel clears it; at the spot the player
/// then helps him up.
class SaveNpcObstacle final : public Component, public ISaveable {
public:
    DESCRIBED(SaveNpcObstacle);
    struct SaveData {
        bool isComplete = false;
        DESCRIBED(SaveData);
    };

    void Init();
    std::string Save() override;

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void SaveNpc();
    void OnComplete();
    void SetComplete();

    Ref<UpgradePanel> _upgradePanel;
    Ref<Animator> _obstacleAnimation; ///< rests, switched off, until it is paid
    Ref<Animator> _npcAnimator;
    Ref<PlayIdleAnimations> _npcIdleAnimations;
    Ref<SmartActionObject> _smartActionObject;
    Ref<SceneObject> _circleView;

    bool _isComplete = false;
    Ref<VillagerState> _villagerState;
    Ref<Animator> _playerAnimator;
};
