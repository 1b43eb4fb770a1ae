/*
 * Shows, moves and fades the joystick as the user's input reports it. _isHidden turns true as soon
 * as a fade begins, so a touch during the fade goes through ShowJoystick again and gets a new
 * place.
 */
#include "ui/UIInput.hpp"
#include "engine/canvas/Group.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(UIInput)
{
    FIELDS(joystick, joystickCanvas);
    OPERATIONS(SetDisableJoystick);
}

static constexpr float joystickFadeTime = 0.3f;

void UIInput::OnWake()
{
    User::GetInput().onJoystickShown.Add(
        this, [this](bool isHeld, Vector2 direction) { isHeld ? MoveJoystick(direction) : FadeJoystick(); });
    joystickCanvas->SetAlpha(0);
    joystickCanvas->Owner().SetActive(false);
}

void UIInput::MoveJoystick(Vector2 direction)
{
    constexpr float reach = 50; // units
    if (_isHidden) ShowJoystick();
    // A direction of (0.6, 0.8) puts the knob at (30, 40). One shorter than 0.00001 leaves it
    // where it is.
    if (direction.SquaredLength() >= 1e-10f) joystick->SetAnchoredPosition(direction * reach);
}

void UIInput::ShowJoystick()
{
    if (_isDisable) return;
    _isHidden = false;
    // A fade still under way would otherwise switch the ring off at its end, though it is shown
    // again.
    Tween::KillAllOf(*joystickCanvas);
    Tween::KillAllOf(*joystick); // on its way back to the middle
    SceneObject& ring = joystickCanvas->Owner();
    ring.SetActive(true);
    Tween::Alpha(*joystickCanvas, 1, joystickFadeTime);

    const Vector2 place =
        UIManager::GetInstance()->mainCanvasRect->FromScreen(UserInput::GetTouchPosition(0)).value_or(Vector2{});
    ring.SetLocalPosition({place.x, place.y, 0});
}

void UIInput::FadeJoystick()
{
    if (_isHidden) return;
    _isHidden = true;
    Tween::AnchoredPosition(*joystick, {}, joystickFadeTime);
    Tween::Alpha(*joystickCanvas, 0, joystickFadeTime).EndWith(*this).OnComplete([this] {
        joystickCanvas->Owner().SetActive(false);
    });
}

void UIInput::SetDisableJoystick(bool isDisable)
{
    _isDisable = isDisable;
    // Enabling shows nothing by itself; the joystick comes back with the next move.
    if (isDisable) FadeJoystick();
}
