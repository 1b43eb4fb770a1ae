#pragma once
#include "engine/object/Component.hpp"

class MovementEngine;
class UserInput;

/// Hands the joystick to the player's mover, as it is meant through the camera. While input is off, the mover keeps its
/// last direction; it stops when somebody begins to hold the player.
class MoveInputController final : public Component {
public:
    DESCRIBED(MoveInputController);

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    float _minClampSqrMagnitude = 0; ///< pace of the slightest input, 0 to 1; 0 = the stick counts as it is

    Ref<MovementEngine> _engine;
    Ref<UserInput> _input;
};
