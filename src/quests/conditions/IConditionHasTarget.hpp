#pragma once
#include "engine/object/Ref.hpp"
#include <vector>

class SceneObject;

/// A condition about a place. Actions of its step can turn the camera there, or lead the player there.
class IConditionHasTarget {
public:
    virtual ~IConditionHasTarget() = default;
    virtual Ref<SceneObject> target() const = 0; ///< may be none
    /// For a condition about several places: all that are still open.
    virtual std::vector<SceneObject*> FindOpenTargets() const { return {target().Get()}; }
};
