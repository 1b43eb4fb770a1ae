#pragma once
#include "ui/UIElement.hpp"

/// The joystick on the screen: stands where the finger came down and shows which way it leads. `UserInput` moves it.
class UIInput final : public UIElement {
public:
    DESCRIBED(UIInput);

    /// At most 1 long. Shows the joystick first.
    void MoveJoystick(Vector2 direction);
    void ShowJoystick();
    void FadeJoystick();
    /// While it is disabled it never shows.
    void SetDisableJoystick(bool isDisable);

protected:
    void OnWake() override;

private:
    Ref<Element> joystick;     ///< the knob
    Ref<Group> joystickCanvas; ///< the ring around it

    bool _isDisable = false;
    bool _isHidden = true; ///< or fades out
};
