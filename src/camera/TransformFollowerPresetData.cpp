/*
 * Lists the fields by which both presets are described; the camera's list names only the two it
 * adds.
 */
#include "camera/TransformFollowerPresetData.hpp"

DESCRIBE(TransformFollowerPresetData)
{
    FIELDS(name, positionOffset, eulerOffset, positionDamping, rotationDamping, positionMode, rotationMode);
}
DESCRIBE(CameraTransformFollowerPresetData) { FIELDS(fov, priority); }
