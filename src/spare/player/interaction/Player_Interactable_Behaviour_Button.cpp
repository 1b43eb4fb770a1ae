/*
 * The button's canvas is set up in the world when it wakes, and each SetPosition moves it and
 * copies the rotation of the main camera. If the camera turns later, the button keeps its old
 * rotation until the next call.
 */
#include "spare/player/interaction/Player_Interactable_Behaviour_Button.hpp"
#include "engine/canvas/Canvas.hpp"
#include "engine/render/Camera.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(Player_Interactable_Behaviour_Button)
{
    FIELDS(_canvas, _tutorialHandObject);
    OPERATIONS(OnClick, SetShow, SetTutorialHandActive);
}

void Player_Interactable_Behaviour_Button::OnWake()
{
    _mainCamera = DiNodeExternal::Get<Camera>("main-camera");
    _canvas->SetPlace(Canvas::Place::World);
}

void Player_Interactable_Behaviour_Button::SetPosition(Vector3 position)
{
    Owner().SetPosition(position);
    // With the camera's own rotation the button lies parallel to the picture, wherever it is in
    // view.
    if (_mainCamera) Owner().SetRotation(_mainCamera->Owner().GetRotation());
}

void Player_Interactable_Behaviour_Button::SetTutorialHandActive(bool isActive)
{
    if (_tutorialHandObject) _tutorialHandObject->SetActive(isActive);
}
