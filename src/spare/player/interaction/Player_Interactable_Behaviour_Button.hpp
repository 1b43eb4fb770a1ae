#pragma once
#include "engine/object/Component.hpp"

class Camera;
class Canvas;

/// A button that floats in the world.
class Player_Interactable_Behaviour_Button final : public Component {
public:
    DESCRIBED(Player_Interactable_Behaviour_Button);
    Event<> onClick;

    void OnClick() { onClick(); }
    void SetShow(bool isShown) { Owner().SetActive(isShown); }
    /// Moves the button, and turns it once to face the camera.
    void SetPosition(Vector3 position);
    void SetTutorialHandActive(bool isActive);

protected:
    void OnWake() override;

private:
    Ref<Canvas> _canvas;
    Ref<SceneObject> _tutorialHandObject; ///< may be none

    Ref<Camera> _mainCamera;
};
