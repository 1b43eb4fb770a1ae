/*
 * Keeps camera presets sorted by priority and applies the last one whenever the end of the list
 * changes. The object registers itself on waking, which is how the static accessors find it. The
 * follower takes a preset at once, while the field of view glides there.
 */
#include "camera/CameraHandler.hpp"
#include "engine/Engine.hpp"
#include "engine/data/Templates.hpp"
#include "engine/object/Live.hpp"
#include <algorithm>

DESCRIBE(CameraHandler) { FIELDS(mainCamera, mainCameraFollower); }

Ref<CameraHandler> CameraHandler::Instance() { return Live<CameraHandler>(); }
void CameraHandler::OnWake() { Live<CameraHandler>() = this; }

CameraHandler& CameraHandler::GetInstance()
{
    if (!Instance()) Engine::Get().ActiveScene().Adopt(Templates::Copy("Camera Setup"));
    // Relies on the copy having woken within `Adopt`, since `OnWake` sets this reference.
    return *Live<CameraHandler>();
}

void CameraHandler::AddPreset(const CameraTransformFollowerPresetData& preset)
{
    const auto isMoreImportant = [](const auto& a, const auto& b) { return a.priority < b.priority; };
    // The place is behind presets of equal priority, so the newest of them wins. With 0, 5, 5 in
    // the list, a new 5 lands last and is applied; a 3 lands second and changes nothing yet.
    const auto place = std::upper_bound(_presets.begin(), _presets.end(), preset, isMoreImportant);
    const bool isInForce = place == _presets.end();
    _presets.insert(place, preset);
    if (isInForce) SetCameraPreset(preset);
}

void CameraHandler::RemovePreset(const CameraTransformFollowerPresetData& preset)
{
    const auto place = std::find(_presets.begin(), _presets.end(), preset);
    if (place == _presets.end()) return;
    const bool wasInForce = place + 1 == _presets.end();
    _presets.erase(place);
    if (wasInForce && !_presets.empty()) SetCameraPreset(_presets.back());
}

void CameraHandler::SetCameraPreset(const CameraTransformFollowerPresetData& preset)
{
    constexpr float zoomTime = 0.5f;
    mainCameraFollower->SetPreset(preset);
    // Two zooms at once would both write the field of view. The new one starts from the value
    // reached so far, so nothing jumps.
    _zoom.Kill();
    _zoom = Tween::Value(*mainCamera, mainCamera->fieldOfView, preset.fov, zoomTime,
                         [camera = mainCamera.Get()](float angle) { camera->fieldOfView = angle; });
}

void CameraHandler::RestoreSmoothing()
{
    if (!_presets.empty()) mainCameraFollower->positionSmoothDamp = _presets.back().positionDamping;
}
