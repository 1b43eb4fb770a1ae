/*
 * Names the input settings' fields, so that the engine knows them.
 */
#include "save/user/UserInputSettings.hpp"

DESCRIBE(UserInputSettings)
{
    FIELDS(ignoreUI, tapRaycastRadius, tapRaycastLayerMask, vizualizeJoystick, normalizeJoystick, joystickSens,
           joystickDamping, dragDamping, dragMaxMagnitude);
}
