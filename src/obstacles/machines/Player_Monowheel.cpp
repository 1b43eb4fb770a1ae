/*
 * Decides each frame whether the player rides the wheel, has it parked or has none, and acts only
 * when that answer changes. Riding shows the wheel under him, sets the animator and moves the
 * camera; parking puts a scaled-up copy into the world. The camera is taken at the first ride and
 * given back only when the wheel is gone. After the frame the slant is smoothed in the animator,
 * and both the wheel and the figure read it back from there, so they tilt together.
 */
#include "obstacles/machines/Player_Monowheel.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Tween.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "items/equipment/HandTools.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "player/movement/MovementEngine.hpp"

DESCRIBE(Player_Monowheel)
{
    FIELDS(_wheelGraphic, _cameraOffset, _playerCameraPoint, _monowheel, _slantScale, _slantRotationScale,
           _slantSmoothTime, _slantJoint, _onStarted, _onFinished, _monowheelSpawnObjectTemplate);
    OPERATIONS(SetDisableView, SetEnableView, remove);
}

static constexpr float wheelScaleTime = 0.2f, parkingTime = 0.15f;
static constexpr const char* wheelSlant = "monowheel slant";

void Player_Monowheel::OnWake()
{
    const IDiNode& node = IDiNode::Of(Owner());
    _gameplayAttributes = Owner().GetComponentInParent<GameplayAttributes>();
    _characterInventory = node.Get<CharacterInventory>();
    _equipment = node.Get<CharacterEquipment>();
    _animator = node.Get<Animator>();
    _movementEngine = node.Get<MovementEngine>();
    _figure = _animator->Require<ModelRenderer>().GetJoint(_slantJoint);
    // The tilt is added after the animator has posed the joints; set earlier, it would be
    // overwritten by the pose.
    _animator->onPosed.Add(this, &Player_Monowheel::Lean);
    _cameraSmoothDamp = _monowheel->GetMagnitude(0, VariableMagnitude::Camera_Position_Smooth_Damp);
    _wheelGraphic->SetActive(false);
}

void Player_Monowheel::OnFrame()
{
    const bool hasWheel = _gameplayAttributes->HasTag(GameplayTag::Monowheel);
    // Both can be false, when he has no wheel, but never both true. If a pickaxe comes out while
    // he rides, rides turns false and isParked true, so StopRiding and Park run in the same frame.
    const bool rides = hasWheel && SuititableAction(), isParked = hasWheel && !rides;
    if (std::exchange(_isActive, rides) != rides) rides ? StartRiding() : StopRiding();
    if (std::exchange(_spawnFlag, isParked) != isParked) isParked ? Park() : Unpark();
    // Parking leaves the camera as it is, so it doesn't jump back and forth around each short
    // action.
    if (!hasWheel) ReturnCamera();
}

bool Player_Monowheel::SuititableAction() const
{
    using enum GameplayTag;
    // Picking something up is an action that he can do from the wheel, so it is let through before
    // the general test for actions.
    if (_gameplayAttributes->HasTags({CharacterInAction, Character_PickUpAction})) return true;
    if (_gameplayAttributes->IsExcludedTags({CharacterInAction, PickaxeActive})) return true;
    // During other actions, or with the pickaxe, only a vacuum cleaner among his equipment keeps
    // him on the wheel.
    return _equipment->HasSlot([](const EquipmentItem& item) { return dynamic_cast<const VacuumCleanerTool*>(&item); });
}

// ---- Riding and parking

void Player_Monowheel::StartRiding()
{
    _wheelGraphic->SetActive(!_isDisableView);
    Tween::KillAllOf(*_wheelGraphic);
    // The tween has no start value, so if he gets on again while the wheel is still shrinking, it
    // grows from the size it has reached.
    Tween::Scale(*_wheelGraphic, 1, wheelScaleTime).Ease(OutSine);
    _animator->SetInt("movement type", 1);
    _animator->SetInt("action_id", 0);
    TakeCamera();
    _onStarted();
}

void Player_Monowheel::StopRiding()
{
    Tween::KillAllOf(*_wheelGraphic);
    Tween::Scale(*_wheelGraphic, 0, wheelScaleTime).Ease(InSine);
    _animator->SetInt("movement type", 0);
    _onFinished();
}

void Player_Monowheel::Park()
{
    constexpr float behind = 1.2f;
    SceneObject& parked = _monowheelSpawnObjectTemplate->Copy();
    parked.SetPosition(Owner().GetPosition() - Owner().Forward() * behind);
    parked.SetRotation({});
    parked.SetActive(!_isDisableView);
    Tween::Scale(parked, 1, parkingTime).From(0.f).Ease(OutSine);
    _monowheelSpawnObject = &parked;
}

void Player_Monowheel::Unpark()
{
    // The member is cleared at once and the tween keeps its own reference. If he parks again
    // before the old copy has shrunk away, the new copy is stored and only the old one is
    // destroyed.
    SceneObject& parked = *std::exchange(_monowheelSpawnObject, nullptr);
    Tween::Scale(parked, 0, parkingTime).Ease(InSine).OnComplete([&parked] { parked.Destroy(); });
}

// ---- The camera

void Player_Monowheel::TakeCamera()
{
    // He may get on many times before the camera is given back; without this guard, each time
    // would add to the smoothing again.
    if (std::exchange(_cameraUpdated, true)) return;
    TransformFollower& follower = *CameraHandler::GetInstance().mainCameraFollower;
    follower.positionSmoothDamp += _cameraSmoothDamp;
    follower.SetTarget(_cameraOffset.Get());
}

void Player_Monowheel::ReturnCamera()
{
    if (!std::exchange(_cameraUpdated, false)) return;
    CameraHandler::GetInstance().RestoreSmoothing(); // another preset may have come meanwhile
    _playerCameraPoint->ApplyCamera(TransformFollower::InitialUpdateType::UpdateInstantly, 0.3f);
}

// ---- Leaning

void Player_Monowheel::OnAfterFrame()
{
    // With the default scale a slant of 1 becomes 0.3, and a slant of 5 is cut from 1.5 to 1. Off
    // the wheel the target is 0, so the figure straightens gradually through the same smoothing.
    const float slant = _isActive ? std::clamp(_movementEngine->GetSlant() * _slantScale, -1.f, 1.f) : 0;
    _animator->SetFloat(wheelSlant, slant, _slantSmoothTime);
    if (_isActive) _wheelGraphic->SetLocalRotation(Roll());
}

Quaternion Player_Monowheel::Roll() const
{
    return Quaternion::Euler({0, 0, _animator->GetFloat(wheelSlant) * _slantRotationScale});
}

/// About the point at which the wheel touches the ground.
void Player_Monowheel::Lean()
{
    const Quaternion roll = Roll();
    // The position is turned along with the rotation, which swings the joint about its parent's
    // origin. Turning the rotation alone would tilt him about the joint itself.
    _figure->SetLocalPosition(roll * _figure->GetLocalPosition());
    _figure->SetLocalRotation(roll * _figure->GetLocalRotation());
}

// ---- What others ask

void Player_Monowheel::SetViewDisabled(bool isDisabled)
{
    // Stored even when no wheel is equipped, as StartRiding and Park read it later.
    _isDisableView = isDisabled;
    if (!_equipment->HasSlot(*_monowheel)) return;
    _wheelGraphic->SetActive(!isDisabled);
    if (_monowheelSpawnObject) _monowheelSpawnObject->SetActive(!isDisabled);
}

/// Left on him it would never end: its time counts only in the bag.
void Player_Monowheel::remove()
{
    _equipment->RemoveEquipment(*_monowheel);
    _characterInventory->Collection().Remove(_monowheel.Get(), 1);
}
