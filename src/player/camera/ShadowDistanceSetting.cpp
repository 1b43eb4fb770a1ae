#include "config/CameraHandler.hpp"

/// Says how far from the camera things of its scene throw shadows at most.
class ShadowDistanceSetting final : public Component {
public:
    DESCRIBED(ShadowDistanceSetting);

protected:
    void OnWake() override
    {
        constexpr float radii = 3; // shadows fall in a circle whose middle is up to two of its radii away
        CameraHandler::GetInstance().mainCamera->shadowRadius = _shadowDistance / radii;
    }

private:
    float _shadowDistance = 45; ///< metres
};
DESCRIBE(ShadowDistanceSetting) { FIELDS(_shadowDistance); }
