#pragma once
#include "engine/object/Component.hpp"

class Line;

/// A straight line from the player to a target, through whatever stands between.
class Player_Compass final : public Component {
public:
    DESCRIBED(Player_Compass);
    Ref<Line> LineRenderer() const;
    Ref<SceneObject> target() const { return _target; }

    /// Hides the line while the target is nearer than `minDistance`, in metres along the ground.
    void SetNewTarget(SceneObject* target, float minDistance);
    /// Hides the line if it leads to this target. A line to another target stays.
    void ClearTarget(SceneObject* target);
    /// Switches the line off for good: the save remembers it.
    void SetDisable();

protected:
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    void SetTarget(SceneObject* target) { SetNewTarget(target, 0); }

    Ref<Line> _lineRenderer; ///< must be on an object of its own, which is switched off to hide the line

    Ref<SceneObject> _target;
    bool _isDisable = false;
    float _hideDistance = 0;
};
