#pragma once
#include <vector>

class SceneObject;

/// A condition about a place, to which actions of its step can turn the camera or lead the player.
class IConditionHasTarget {
public:
    virtual ~IConditionHasTarget() = default;
    virtual SceneObject* target() const = 0; ///< may be none
    /// Where it is about several, all that are still open.
    virtual std::vector<SceneObject*> FindOpenTargets() const { return {target()}; }
};
