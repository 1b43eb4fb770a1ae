#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/LayerMask.hpp"

/// How touches become input. The unit of length is a tenth of the screen's shorter side.
class UserInputSettings final : public Asset {
public:
    DESCRIBED(UserInputSettings);
    bool ignoreUI = false;            ///< accepts touches that begin on the interface, too
    float tapRaycastRadius = 0;       ///< radius of the sphere that a tap sends into the world; 0 = a thin ray
    LayerMask tapRaycastLayerMask{0}; ///< what a tap can hit

    bool vizualizeJoystick = false;
    bool normalizeJoystick = true; ///< makes every push of the joystick count as full speed
    /// Without `normalizeJoystick`: how far the finger moves to reach full speed; 0 = it has that at once.
    float joystickSens = 0.75f;
    float joystickDamping = 0; ///< seconds in which the joystick follows the finger

    /// Two settings in one number. For drags: the seconds in which dragged things follow the finger. For zooms: the
    /// largest value that `onZoom` gives.
    float dragDamping = 0;
    float dragMaxMagnitude = 100; ///< the longest drag that one frame can report
};
