#include "camera/CameraHandler.hpp"
#include "sdk/MoravixSdk.hpp"

/// Lets the publisher choose by a number how the camera follows, until the next `CameraPreset` comes or goes.
class RemoteCameraPresets final : public Component {
public:
    DESCRIBED(RemoteCameraPresets);
    static constexpr int order = -2;

protected:
    void OnFirstFrame() override
    {
        if (_presets.empty()) return;
        const int chosen = std::clamp(MoravixSdk::Get().GetConfigInt("camera_preset"), 0, int(_presets.size()) - 1);
        CameraHandler::GetInstance().SetCameraPreset(_presets[chosen]);
    }

private:
    std::vector<CameraTransformFollowerPresetData> _presets;
};
DESCRIBE(RemoteCameraPresets) { FIELDS(_presets); }
