#pragma once
#include "ui/UIElement.hpp"

/// The joystick on the screen. It stands where the finger came down, and shows the direction in which the finger has
/// moved since. `UserInput` moves it.
class UIInput final : public UIElement {
public:
    DESCRIBED(UIInput);

    /// Moves the knob, and shows the joystick if it is hidden. `direction` is at most 1 long.
    void MoveJoystick(Vector2 direction);
    void ShowJoystick();
    void FadeJoystick();
    /// A disabled joystick is never shown.
    void SetDisableJoystick(bool isDisable);

protected:
    void OnWake() override;

private:
    Ref<Element> joystick;     ///< the knob
    Ref<Group> joystickCanvas; ///< the ring around it

    bool _isDisable = false;
    bool _isHidden = true; ///< also true while it fades out
};
