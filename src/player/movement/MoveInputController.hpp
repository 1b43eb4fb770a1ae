#pragma once
#include "engine/object/Component.hpp"

class MovementEngine;
class UserInput;

/// Moves the player as the joystick says, with "up" leading away from the camera. When input is switched off, he walks
/// on in his last direction; `UserInput::Hold` makes him stop.
class MoveInputController final : public Component {
public:
    DESCRIBED(MoveInputController);

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    float _minClampSqrMagnitude = 0; ///< least share of full speed once the stick is moved; 0 = no limit

    Ref<MovementEngine> _engine;
    Ref<UserInput> _input;
};
