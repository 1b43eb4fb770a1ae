#pragma once
#include "engine/object/Describe.hpp"

/// How a stockpile changes the look and size of its objects.
struct CargoObjectLook {
    DESCRIBED(CargoObjectLook);
    bool hideViews = false; ///< hides the objects, except while they fly in
    bool hideOutline = false;
    bool _modifyResourceScale = false;
    float _resourceScale = 0;
    bool _modifyResourceRotation = false;
    Quaternion _resourceRotation; ///< in world space
    bool _modifyResourceRadius = false;
    float _triggerRadius = 0; ///< metres

    float Scale() const { return _modifyResourceScale ? _resourceScale : 1; }
    Quaternion Rotation(const Quaternion& ofHolder) const
    {
        return _modifyResourceRotation ? _resourceRotation : ofHolder;
    }
};
