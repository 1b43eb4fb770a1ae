#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"

class Animator;
class PlayIdleAnimations;
class SmartActionObject;
class UpgradePanel;
class VillagerState;

/// Rubble under which a villager is buried. His object is a child of this object. When the player pays the panel, the
/// rubble is cleared. Then a spot appears where the player helps the villager up.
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
    Ref<Animator> _obstacleAnimation; ///< switched off until the panel is paid
    Ref<Animator> _npcAnimator;
    Ref<PlayIdleAnimations> _npcIdleAnimations;
    Ref<SmartActionObject> _smartActionObject;
    Ref<SceneObject> _circleView;

    bool _isComplete = false;
    Ref<VillagerState> _villagerState;
    Ref<Animator> _playerAnimator;
};
