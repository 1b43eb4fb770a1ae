/*
 * Takes a picture with a camera and saves it as a PNG file under the first free number. The key
 * handler that `OnWake` adds leads to `Capture`, which chooses the camera, gets the photo from
 * `CaptureTexture` and only then touches the disk. Waking also makes the object the one that
 * `instance` returns.
 */
#include "ui/capture/RealtimeCapture.hpp"
#include "engine/input/Keyboard.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/Camera.hpp"
#include "kernel/assets/Settings.hpp"

DESCRIBE(RealtimeCapture)
{
    FIELDS(_size, _outputPath, captureCamera);
    OPERATIONS(Capture);
}

Ref<RealtimeCapture> RealtimeCapture::instance() { return Live<RealtimeCapture>(); }

void RealtimeCapture::OnWake()
{
    Live<RealtimeCapture>() = this;
    Engine::Get().Shared<Keyboard>().onPress.Add(this, [this](Key key) {
        const Settings* settings = Settings::GetSettings();
        if (key == Key::F12 && IsLive() && settings && settings->isDebug) Capture();
    });
}

void RealtimeCapture::Capture()
{
    Camera* const camera = captureCamera ? captureCamera.Get() : Camera::Main();
    const auto photo = camera ? CaptureTexture(*camera, int(_size.y), int(_size.x)) : std::nullopt;
    if (!photo) return Log::Warning("There is no picture to capture", this);
    // An absolute `_outputPath` replaces the data folder here, as `/` does for paths.
    const std::filesystem::path folder = Folders::Persistent() / _outputPath;
    std::filesystem::create_directories(folder);
    // The empty path starts the loop, which then counts on while the name is taken: with
    // screenshot1.png and screenshot2.png in the folder, the picture becomes screenshot3.png.
    std::filesystem::path file;
    for (int number = 1; file.empty() || exists(file); ++number)
        file = folder / ("screenshot" + std::to_string(number) + ".png");
    photo->SaveAsPng(file);
    Log::Info(file.string());
}

std::optional<Photo> RealtimeCapture::CaptureTexture(Camera& camera, int height, int width)
{
    return Photo::Take(camera, width, height);
}

std::optional<Photo> RealtimeCapture::CaptureTexture(Vector3 cameraPosition, const Quaternion& cameraRotation,
                                                     int height, int width)
{
    SceneObject& eye = captureCamera->Owner();
    eye.SetActive(true);
    eye.SetPosition(cameraPosition);
    eye.SetRotation(cameraRotation);
    auto photo = CaptureTexture(*captureCamera, height, width);
    eye.SetActive(false);
    return photo;
}
