#pragma once
#include <vector>

class SceneObject;

/// A condition about a place, to which actions of its step can turn the camera or lead the player.
class IConditionHasTarget {
public:
    virtual ~IConditionHasTarget() = default;
    virtual SceneObject* target() const = 0; ///< may be none
    /// All places that are still open, where the condition is about several.
    virtual std::vector<SceneObject*> FindOpenTargets() const { return {target()}; }
};
