#pragma once

class SceneObject;

/// A condition about a place, at which actions of its step can point the camera.
class IConditionHasTarget {
public:
    virtual ~IConditionHasTarget() = default;
    virtual SceneObject* target() const = 0; ///< may be none
};
