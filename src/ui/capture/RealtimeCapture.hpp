#pragma once
#include "engine/object/Component.hpp"
#include "engine/render/Photo.hpp"

/// In a debug game, F12 writes what a camera sees to a numbered file.
class RealtimeCapture final : public Component {
public:
    DESCRIBED(RealtimeCapture);
    static Ref<RealtimeCapture> instance();

    void Capture();
    static std::optional<Photo> CaptureTexture(Camera& camera, int height, int width);
    /// Takes the picture with `captureCamera`, which must be set, and switches that camera off afterwards.
    std::optional<Photo> CaptureTexture(Vector3 cameraPosition, const Quaternion& cameraRotation, int height,
                                        int width);

protected:
    void OnWake() override;

private:
    Vector2 _size{512, 512};   ///< pixels
    std::string _outputPath;   ///< a folder; a relative path starts in the player's data folder
    Ref<Camera> captureCamera; ///< none = `Capture` uses the main camera
};
