#pragma once
#include "engine/object/Component.hpp"

class Animator;
class CharacterEquipment;
class CharacterInventory;
class EquipmentItem;
class GameplayAttributes;
class MovementEngine;
class PlayerCameraPoint;

/// Shows the player riding a monowheel, leaning into the turns, while he has the tag `Monowheel`. For actions that he
/// cannot do while riding, he parks the wheel behind him.
class Player_Monowheel final : public Component {
public:
    DESCRIBED(Player_Monowheel);
    static constexpr int order = -3;

    // For cutscenes
    void SetDisableView() { SetViewDisabled(true); }
    void SetEnableView() { SetViewDisabled(false); }
    void remove(); ///< removes a monowheel from his bag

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
    Ref<SceneObject> _cameraOffset; ///< the camera follows this object while he rides
    Ref<PlayerCameraPoint> _playerCameraPoint;
    Ref<EquipmentItem> _monowheel;
    float _slantScale = 0.3f;      ///< how far he leans, from 0 to 1, while the input points fully sideways
    float _slantRotationScale = 1; ///< by how many degrees he tilts at a lean of 1
    float _slantSmoothTime = 0.1f; ///< seconds
    /// The joint that is tilted to make his whole figure lean; his object itself must stay upright.
    std::string _slantJoint;
    SceneEvent<> _onStarted, _onFinished;
    Ref<SceneObject> _monowheelSpawnObjectTemplate; ///< is copied as the parked monowheel

    Ref<GameplayAttributes> _gameplayAttributes;
    Ref<CharacterInventory> _characterInventory;
    Ref<CharacterEquipment> _equipment;
    Ref<Animator> _animator;
    Ref<MovementEngine> _movementEngine;
    Ref<SceneObject> _figure;
    Ref<SceneObject> _monowheelSpawnObject;
    float _cameraSmoothDamp = 0; ///< seconds that his riding adds to the camera's smoothing
    bool _isActive = false, _spawnFlag = false;
    bool _isDisableView = false, _cameraUpdated = false;
};
