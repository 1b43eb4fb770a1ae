#include "kernel/world/KeyReferenceObject.hpp"
#include "obstacles/barriers/AnimatedBreakableObstacle.hpp"
#include "quest_kinds/shared/SeekingCondition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"

/// Waits until an obstacle has told the player why he can't pass. Passes also when it is broken.
class OnObstacleLockMsgShow final : public SeekingCondition, public IConditionTutorial {
public:
    DESCRIBED(OnObstacleLockMsgShow);

    void Update() override
    {
        SeekingCondition::Update();
        if (_obstacle && _obstacle->IsBreaked()) CompleteCondition(); // by a cutscene, without a word to him
    }

    void ShowTutorial() override
    {
        SceneObject* const target = _useTargetKey ? _targetKey.Reference() : _target.Get();
        CameraStaticService::ShowTutorCamera(target || !_obstacle ? target : &_obstacle->Owner());
    }

private:
    bool Seek() override
    {
        if (_useKey) _obstacle = _obstacleKey.Reference();
        if (!_obstacle) return false;
        if (_obstacle->IsBreaked()) CompleteCondition();
        _obstacle->onLockMsgShow.Add(this, &Condition::CompleteCondition);
        return true;
    }

    Ref<AnimatedBreakableObstacle> _obstacle;
    bool _useKey = false; ///< takes the obstacle from `_obstacleKey`, not from `_obstacle`
    KeyReferenceObject<AnimatedBreakableObstacle> _obstacleKey;
    Ref<SceneObject> _target;   ///< what the hint shows; none = the obstacle
    bool _useTargetKey = false; ///< shows the object of `_targetKey` as hint, not `_target`
    KeyReferenceObject<SceneObject> _targetKey;
};
DESCRIBE(OnObstacleLockMsgShow) { FIELDS(_obstacle, _useKey, _obstacleKey, _target, _useTargetKey, _targetKey); }
