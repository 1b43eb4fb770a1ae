#include "camera/CameraHandler.hpp"
#include "kernel/space/Flat.hpp"

/// Keeps its object turned to the camera.
class LookAtCameraAnimation final : public Component {
public:
    DESCRIBED(LookAtCameraAnimation);
    static constexpr int order = 1000; ///< after whoever turns the camera, or carries the object

protected:
    void OnWake() override { Align(); }
    void OnAfterFrame() override { Align(); }

private:
    void Align()
    {
        if (!_cameraTransform) _cameraTransform = &CameraHandler::GetInstance().mainCamera->Owner();
        if (_onlyY)
            Owner().SetRotation(Quaternion::Look(Flat(_cameraTransform->GetPosition() - Owner().GetPosition())));
        else
            Owner().SetRotation(_cameraTransform->GetRotation());
    }

    bool _onlyY = false; ///< it stays upright and looks at the camera; otherwise it looks where the camera looks

    Ref<SceneObject> _cameraTransform;
};
DESCRIBE(LookAtCameraAnimation) { FIELDS(_onlyY); }
