#include "engine/render/Camera.hpp"
#include <algorithm>

/// Keeps the picture of the camera beside it clear when that draws back: above its usual height the haze recedes and
/// the shadows reach further, as much as it has risen.
class FarView final : public Component {
public:
    DESCRIBED(FarView);
    static constexpr int order = 1000; ///< after whoever moves the camera

protected:
    void OnAfterFrame() override
    {
        const float factor = std::max(Owner().GetPosition().y / _usualHeight, 1.0f);
        if (factor == _factor) return;
        Camera& camera = Require<Camera>();
        const float change = factor / std::exchange(_factor, factor); // others may have set their own values
        camera.hazeStart *= change;
        camera.hazeDensity /= change;
        camera.shadowStretch = factor;
    }

private:
    float _usualHeight = 17; ///< metres

    float _factor = 1;
};
DESCRIBE(FarView) { FIELDS(_usualHeight); }
