#pragma once
#include "engine/navigation/Navigation.hpp"
#include "engine/object/Component.hpp"
#include <functional>
#include <optional>

class Line;

/// Shows the player the way to a target, round all that stands, as long as it is enabled. Where only a ladder leads on,
/// it shows the way to that. The locator knows it.
class NavmeshArrow final : public Component {
public:
    DESCRIBED(NavmeshArrow);
    /// The target needs the mesh within a metre, so it lies in front of what is solid. Disabling forgets it.
    void SetTarget(Vector3 position)
    {
        FollowTarget([position] { return position; });
    }
    /// Follows a target that changes: `find` is asked in each frame, and while it knows none there is no line.
    void FollowTarget(std::function<std::optional<Vector3>()> find) { _findTarget = std::move(find); }

    /// Whether a quest holds the arrow: others leave it alone then.
    bool ActiveByQuest() const { return _activeByQuest; }
    void SetActiveByQuest(bool state) { _activeByQuest = state; }

protected:
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    /// The way to the target; without corners when there is none.
    NavigationPath CalculatePath() const;
    NavigationPath FindPathTo(Vector3 point) const;
    const SceneObject* FindLadderEnd() const;

    float _updateDelay = 0;    ///< seconds between two searches
    float _animateSpeed = 5;   ///< repeats of the line's pattern a second
    bool _dontModifyY = false; ///< the line floats at knee height, instead of at the arrow's own height above the path
    Ref<Line> _lineRenderer;
    int _navmeshMask = ~0; ///< a bit for each area

    std::function<std::optional<Vector3>()> _findTarget; ///< empty while there is nothing to show
    std::optional<Vector3> _target;
    float _currentDelay = 0;
    bool _activeByQuest = false;
};
