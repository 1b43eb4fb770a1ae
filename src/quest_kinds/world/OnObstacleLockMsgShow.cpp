#include "kernel/world/KeyReferenceObject.hpp"
#include "obstacles/barriers/AnimatedBreakableObstacle.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"

/// Waits until an obstacle has told the player why he can't pass. Passes at once if it is broken.
class OnObstacleLockMsgShow final : public Condition, public IConditionTutorial {
public:
    DESCRIBED(OnObstacleLockMsgShow);

    void InitCondition(SceneObject&) override
    {
        if (_useKey) _obstacle = _obstacleKey.Reference();
        if (_useTargetKey) _target = _targetKey.Reference();
        if (!_obstacle) return;
        if (!_target) _target = &_obstacle->Owner();
        if (_obstacle->IsBreaked()) return CompleteCondition();
        _obstacle->onLockMsgShow.Add(this, &Condition::CompleteCondition);
    }

    void ShowTutorial() override { CameraStaticService::ShowTutorCamera(_target.Get()); }

private:
    Ref<AnimatedBreakableObstacle> _obstacle;
    bool _useKey = false; ///< takes the obstacle from `_obstacleKey`, not from `_obstacle`
    KeyReferenceObject<AnimatedBreakableObstacle> _obstacleKey;
    Ref<SceneObject> _target;   ///< what the hint shows; none = the obstacle
    bool _useTargetKey = false; ///< shows the object of `_targetKey` as hint, not `_target`
    KeyReferenceObject<SceneObject> _targetKey;
};
DESCRIBE(OnObstacleLockMsgShow) { FIELDS(_obstacle, _useKey, _obstacleKey, _target, _useTargetKey, _targetKey); }
