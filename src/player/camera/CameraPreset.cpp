#include "camera/CameraHandler.hpp"
#include "engine/platform/Screen.hpp"

/// Offers the camera a way to follow, while it is switched on. The one with the highest priority counts.
class CameraPreset final : public Component {
public:
    DESCRIBED(CameraPreset);
    static constexpr int order = -2;

protected:
    void OnWake() override
    {
        _cameraHandler = &CameraHandler::GetInstance();
        if (_isOnlyUpright) Screen::OnChanged().Add(this, [this] { Offer(IsLive() && Fits()); });
    }
    void OnEnabled() override { Offer(Fits()); }
    void OnDisabled() override { Offer(false); }

private:
    bool Fits() const { return _enabled && (!_isOnlyUpright || Screen::Size().y > Screen::Size().x); }
    void Offer(bool isOffered)
    {
        if (!_cameraHandler || std::exchange(_isOffered, isOffered) == isOffered) return;
        if (isOffered)
            _cameraHandler->AddPreset(_preset);
        else
            _cameraHandler->RemovePreset(_preset);
    }

    bool _enabled = true;
    bool _isOnlyUpright = false; ///< counts only on screens that are higher than wide
    CameraTransformFollowerPresetData _preset;

    Ref<CameraHandler> _cameraHandler;
    bool _isOffered = false;
};
DESCRIBE(CameraPreset) { FIELDS(_enabled, _isOnlyUpright, _preset); }
