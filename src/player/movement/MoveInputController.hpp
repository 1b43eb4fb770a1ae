#pragma once
#include "engine/object/Component.hpp"

class MovementEngine;
class UserInput;

/// Moves the player as the joystick says, with "up" leading away from the camera. `UserInput::Hold` stops him.
class MoveInputController final : public Component {
public:
    DESCRIBED(MoveInputController);

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    float _minClampSqrMagnitude = 0; ///< share of full speed that the lightest push of the stick gives

    Ref<MovementEngine> _engine;
    Ref<UserInput> _input;
};
