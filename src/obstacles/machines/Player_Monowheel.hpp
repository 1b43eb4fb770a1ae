#pragma once
#include "engine/object/Component.hpp"

class Animator;
class CharacterEquipment;
class CharacterInventory;
class EquipmentItem;
class GameplayAttributes;
class MovementEngine;
class PlayerCameraPoint;

/// How the player looks while he has the tag `Monowheel`: he rides, and leans into turns. For what cannot be done
/// riding he parks it behind him.
class Player_Monowheel final : public Component {
public:
    DESCRIBED(Player_Monowheel);
    static constexpr int order = -3;

    // For cutscenes
    void SetDisableView() { SetViewDisabled(true); }
    void SetEnableView() { SetViewDisabled(false); }
    void remove(); ///< takes one from his bag

    bool IsRiding() const { return _isActive; }
    bool IsParked() const { return _spawnFlag; }

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnAfterFrame() override;

private:
    bool SuititableAction() const;
    void StartRiding();
    void StopRiding();
    void Park();
    void Unpark();
    void TakeCamera();
    void ReturnCamera();
    void Lean();
    Quaternion Roll() const;
    void SetViewDisabled(bool isDisabled);

    Ref<SceneObject> _wheelGraphic;
    Ref<SceneObject> _cameraOffset; ///< the camera follows it while he has the wheel
    Ref<PlayerCameraPoint> _playerCameraPoint;
    Ref<EquipmentItem> _monowheel;
    float _slantScale = 0.3f;      ///< slant at full sideways input
    float _slantRotationScale = 1; ///< degrees of roll at the slant 1
    float _slantSmoothTime = 0.1f; ///< seconds
    std::string _slantJoint;       ///< carries his whole figure; his own object must stay upright to turn
    SceneEvent<> _onStarted, _onFinished;
    Ref<SceneObject> _monowheelSpawnObjectTemplate; ///< the parked one

    Ref<GameplayAttributes> _gameplayAttributes;
    Ref<CharacterInventory> _characterInventory;
    Ref<CharacterEquipment> _equipment;
    Ref<Animator> _animator;
    Ref<MovementEngine> _movementEngine;
    Ref<SceneObject> _figure;
    Ref<SceneObject> _monowheelSpawnObject;
    float _cameraSmoothDamp = 0; ///< seconds, added to the camera's own
    bool _isActive = false, _spawnFlag = false;
    bool _isDisableView = false, _cameraUpdated = false;
};
