#pragma once
#include "engine/object/Describe.hpp"

/// How a `TransformFollower` follows.
struct TransformFollowerPresetData {
    enum class PositionMode : int {
        worldMode, ///< the offset is measured along the axes of the world
        localMode, ///< the offset is measured along the axes of the target
        manualMode,
        None
    };
    enum class RotationMode : int { worldMode, localMode, manualMode, lookAtMode, None };

    std::string name;
    Vector3 positionOffset, eulerOffset;
    float positionDamping = 0.1f, rotationDamping = 0.1f; ///< seconds
    PositionMode positionMode = PositionMode::worldMode;
    RotationMode rotationMode = RotationMode::worldMode;
    bool operator==(const TransformFollowerPresetData&) const = default;
    DESCRIBED(TransformFollowerPresetData);
};
ENUM_NAMES(TransformFollowerPresetData::PositionMode, worldMode, localMode, manualMode, None)
ENUM_NAMES(TransformFollowerPresetData::RotationMode, worldMode, localMode, manualMode, lookAtMode, None)

/// How the camera follows.
struct CameraTransformFollowerPresetData : TransformFollowerPresetData {
    float fov = 34;   ///< degrees
    int priority = 0; ///< of several presets, the one with the highest number is used

    bool operator==(const CameraTransformFollowerPresetData&) const = default;
    DESCRIBED(CameraTransformFollowerPresetData);
};
