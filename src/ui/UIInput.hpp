#pragma once
#include "engine/object/Component.hpp"

/// The joystick on the screen. It does not show itself yet.
class UIInput final : public Component {
public:
    DESCRIBED(UIInput);
    void MoveJoystick(Vector2) {} ///< at most 1 long
    void FadeJoystick() {}
};
