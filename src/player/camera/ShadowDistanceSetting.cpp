#include "player/camera/ShadowDistanceSetting.hpp"
#include "config/CameraHandler.hpp"

DESCRIBE(ShadowDistanceSetting) { FIELDS(_shadowDistance); }

void ShadowDistanceSetting::Set(float metres)
{
    constexpr float radii = 3; // shadows fall in a circle whose middle is up to two of its radii away
    CameraHandler::GetInstance().mainCamera->shadowRadius = metres / radii;
}
