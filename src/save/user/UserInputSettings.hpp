#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/LayerMask.hpp"

/// How touches become input. The unit of length is a tenth of the screen's shorter side.
class UserInputSettings final : public Asset {
public:
    DESCRIBED(UserInputSettings);
    bool ignoreUI = false;            ///< touches that begin on the interface count, too
    float tapRaycastRadius = 0;       ///< of the sphere that is sent into the world; 0 = a thin ray
    LayerMask tapRaycastLayerMask{0}; ///< what it can hit

    bool vizualizeJoystick = false;
    bool normalizeJoystick = true; ///< the joystick knows only full speed
    float joystickSens = 0.75f;    ///< otherwise: the finger's way to full speed
    float joystickDamping = 0;     ///< seconds in which its direction follows the finger

    float dragDamping = 0; ///< seconds in which dragged things follow the finger; also the largest value of a zoom
    float dragMaxMagnitude = 100; ///< in one frame
};
