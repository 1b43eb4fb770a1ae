#pragma once
#include "engine/object/Component.hpp"
#include "spare/navigation/IMoveable.hpp"

class Body;

/// Moves a character's body, and ignores every `MovementModificator`. Use `MovementEngine` for new characters.
class MovementModule final : public Component, public IMoveable {
public:
    DESCRIBED(MovementModule);
    enum class UpdateType : int { Never, Frame, PhysicsStep };
    bool canMove = false, canRotate = false;
    bool useGroundNormalForMovement = false; ///< true: the body moves along slopes, and leans with them

    float CurrentSpeed() const override { return _currentSpeed; }
    float MaxSpeed() const override { return _maxSpeed; }
    float SpeedFactor() const override { return _speedFactor; }
    void SetSpeed(float speed) override { SetSpeed(speed, _maxSpeed); }
    void SetSpeed(float speed, float maxSpeed);
    void SetMovementState(MovementState state) override;
    MovementState GetMovementState() const override { return _state; }
    Vector3 MoveDirection() const override { return _direction; }
    void SetMoveDirection(Vector3 direction) override { _direction = direction; }
    /// The velocity that the input asks for, with the body's present vertical speed.
    Vector3 GetDesiredVelocity() const override;
    void SetPosition(Vector3 position) override { GetTransform().SetPosition(position); }
    Vector3 GetPosition() const override { return GetTransform().GetPosition(); }

    /// Turns the body to the target, in `seconds`.
    void LookAt(Vector3 target, float seconds);
    /// Turns the body a little towards the target. Call this repeatedly.
    void LookAtUpdate(Vector3 target);

    /// The object of the body.
    SceneObject& GetTransform() const;
    bool HasGroundCollision(float radius) const;

protected:
    void OnPhysicsStep() override;
    void OnFrame() override;

private:
    void CheckGrounded();
    void UpdateMovement();
    void UpdateRotation(float seconds);
    std::optional<Quaternion> FindTurnTo(Vector3 target) const; ///< none if the body stands at the target
    Vector3 GetDirectionOnGround() const { return useGroundNormalForMovement ? _groundAngle * _direction : _direction; }

    Ref<Body> rg;
    Ref<SceneObject> checkGroundPivot;
    UpdateType movementUpdateType = UpdateType::PhysicsStep, rotationUpdateType = UpdateType::PhysicsStep;
    LayerMask groundLayer;
    float _speedFactor = 1;
    float _currentSpeed = 5, _maxSpeed = 5; ///< metres a second
    float _rotationSpeed = 180;             ///< degrees a second
    float ovelapGroundRadius = 0.5f;        ///< metres around `checkGroundPivot` in which ground counts

    Vector3 _direction;
    MovementState _state = MovementState::idle;
    bool _isGrounded = false;
    Quaternion _groundAngle; ///< the rotation from straight up to the ground's normal
};
ENUM_NAMES(MovementModule::UpdateType, Never, Frame, PhysicsStep)
