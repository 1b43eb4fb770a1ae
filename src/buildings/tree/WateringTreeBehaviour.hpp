#pragma once
#include "engine/time/Tween.hpp"
#include "kernel/services/Behaviour.hpp"

class CameraCutaway;
class MovementEngine;
class SceneObject;
class WateringCanBehaviour;

/// The player turns to the tree and lifts his can, while the camera draws back to show the valley. For that time he has
/// no control and no interface.
class WateringTreeBehaviour final : public Behaviour {
public:
    DESCRIBED(WateringTreeBehaviour);
    void SetTarget(SceneObject& tree);
    /// Whether he has put the can away and the camera is back.
    bool IsDone() const { return _isDone && (_isCameraTweenComplete || !_useCameraLook); }

    void Awake(Ref<IDiNode> injector) override;
    void Enter() override;
    void Update() override;
    void Exit() override;

private:
    void PutCanAway();
    void LookAtTree();

    // Authored; times are unscaled seconds
    float _timeWatering = 1;
    bool _useCameraLook = true;
    float _delayStartCamera = 0;
    float _delayEndCamera = 1; ///< how long the camera stays away from the player

    bool _isCameraTweenComplete = false, _isDone = false;
    Ref<SceneObject> _targetTree;
    Ref<MovementEngine> _movementEngine;
    Ref<WateringCanBehaviour> _wateringCanBehaviour;
    /// While these exist, the player can't walk and sees no interface.
    std::shared_ptr<const CameraCutaway> _taken, _questPanel;
    Tween _delayTween, _cameraTween;
};
