#pragma once
#include "engine/navigation/Navigation.hpp"
#include "engine/object/Component.hpp"
#include <functional>
#include <optional>

class Line;

/// While enabled, draws a line that leads the player round all obstacles to a target. If the target can only be reached
/// by a ladder, the line leads to the ladder. Found through `DiNodeExternal`.
class NavmeshArrow final : public Component {
public:
    DESCRIBED(NavmeshArrow);
    /// The target must be within a metre of the navigation mesh, so choose a point in front of a solid thing, not
    /// inside it. Disabling the arrow forgets the target.
    void SetTarget(Vector3 position)
    {
        FollowTarget([position] { return position; });
    }
    /// Follows a target that changes: `find` is called in each frame. While it returns none, there is no line.
    void FollowTarget(std::function<std::optional<Vector3>()> find) { _findTarget = std::move(find); }

    /// True while a quest uses the arrow: then nobody else may change it.
    bool ActiveByQuest() const { return _activeByQuest; }
    void SetActiveByQuest(bool state) { _activeByQuest = state; }

protected:
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    /// The path to the target; it has no corners when there is no way.
    NavigationPath CalculatePath();
    NavigationPath FindPathTo(Vector3 point);
    const SceneObject* FindLadderEnd() const;

    float _updateDelay = 0;  ///< seconds between two searches for the path
    float _animateSpeed = 5; ///< how many times a second the line's pattern repeats
    /// True: the line lies at knee height above the path. False: for scenes whose ground is at height 0: it lies at
    /// this object's height.
    bool _dontModifyY = false;
    Ref<Line> _lineRenderer;
    int _navmeshMask = ~0; ///< the areas that the path may cross, one bit each

    std::function<std::optional<Vector3>()> _findTarget; ///< says where the line has to lead; empty = there is no line
    std::optional<Vector3> _target;
    float _currentDelay = 0;
    bool _showsWayBack = false; ///< the way found from the target to the player
    bool _activeByQuest = false;
};
