#include "player/camera/ShadowDistanceSetting.hpp"
#include "camera/CameraHandler.hpp"

DESCRIBE(ShadowDistanceSetting) { FIELDS(_shadowDistance); }

/// Shadows fall in a circle whose middle is up to two of its radii away.
static constexpr float shadowRadii = 3;

float ShadowDistanceSetting::Get() { return CameraHandler::GetInstance().mainCamera->shadowRadius * shadowRadii; }

void ShadowDistanceSetting::Set(float metres)
{
    CameraHandler::GetInstance().mainCamera->shadowRadius = metres / shadowRadii;
}
