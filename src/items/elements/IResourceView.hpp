#pragma once
#include "engine/math/Quaternion.hpp"
#include <functional>

/// An item that is only shown, such as one that flies into a building site.
class IResourceView {
public:
    virtual ~IResourceView() = default;

    /// Flies to `position` in an arc that is `height` high, within `time` seconds.
    virtual void MoveToCurved(Vector3 position, const Quaternion& rotation, bool lookAtRotation, float time,
                              float height, std::function<void()> onComplete) = 0;
    virtual void Destroy() = 0;
};
