#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"

// The interfaces through which a navigator moves an actor who has no `NavigationAgent`.

enum class MovementState : int { idle, running, stunned };
ENUM_NAMES(MovementState, idle, running, stunned)

class ISpeed {
public:
    virtual ~ISpeed() = default;
    virtual float CurrentSpeed() const = 0; ///< metres a second
    virtual float MaxSpeed() const = 0;
    virtual float SpeedFactor() const = 0;
    virtual void SetSpeed(float speed) = 0;
    Event<float> onSpeedChanged;
};

class IMovementState {
public:
    virtual ~IMovementState() = default;
    virtual void SetMovementState(MovementState state) = 0;
    virtual MovementState GetMovementState() const = 0;
    Event<MovementState> onMovementStateChanged;
};

class IMovementDirection {
public:
    virtual ~IMovementDirection() = default;
    virtual Vector3 MoveDirection() const = 0; ///< its length is the share of the speed that is used, from 0 to 1
    virtual Vector3 GetDesiredVelocity() const = 0;
    virtual void SetMoveDirection(Vector3 direction) = 0;
};

class IPosition {
public:
    virtual ~IPosition() = default;
    virtual void SetPosition(Vector3 position) = 0;
    virtual Vector3 GetPosition() const = 0;
};

class IMoveable : public ISpeed, public IMovementState, public IMovementDirection, public IPosition {};
